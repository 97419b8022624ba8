/*
 * Carries one muscle's row as text properties that start as empty strings, so a value that is not
 * set reads as "" and not as null; the class is abstract and derives from Content, so its
 * subclasses can be a menu's content.
 */
using System.ComponentModel.DataAnnotations;

namespace Kelto.Module;

/// <summary>Where a muscle begins (q) and ends (z), as coloured areas of the bones.</summary>
public abstract class MuscleEnds : Content
{
    /// <summary>
    /// Marks the name as the row's key.
    /// </summary>
    [Key]
    public string mod_name { get; set; } = "";

    public string ch_name { get; set; } = "";

    public string en_name { get; set; } = "";

    public string load_model_list { get; set; } = "";

    public string start_model { get; set; } = "";

    public string stop_model { get; set; } = "";

    public string qr { get; set; } = "";

    public string qg { get; set; } = "";

    public string qb { get; set; } = "";

    public string zr { get; set; } = "";

    public string zg { get; set; } = "";

    public string zb { get; set; } = "";

    public string start_desc { get; set; } = "";

    public string stop_desc { get; set; } = "";

    public string camera_params { get; set; } = "";
}
