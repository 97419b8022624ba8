/*
 * Carries one acu_group row as text: group_no is the product that lookups filter by, noun_no the
 * meridian belonging to it, and unset values are empty.
 */
using System.ComponentModel.DataAnnotations;

namespace Kelto.Module;

/// <summary>A meridian as a member of an acupuncture product.</summary>
public sealed class acu_group
{
    [Key]
    public string id { get; set; } = "";

    public string group_no { get; set; } = "";

    public string group_name { get; set; } = "";

    public string noun_no { get; set; } = "";

    public string noun_name { get; set; } = "";

    public string label_a { get; set; } = "";

    public string neibuxunxun { get; set; } = "";

    public string yincangzhedang { get; set; } = "";
}
