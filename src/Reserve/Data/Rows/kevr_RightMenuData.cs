/*
 * Holds one row keyed by id; rm_id is a number here, while kevr_submodel keeps its own as text.
 */
using System.ComponentModel.DataAnnotations;

namespace Kelto.Module;

/// <summary>One layer of a layer menu.</summary>
public sealed class kevr_RightMenuData
{
    [Key]
    public int id { get; set; }

    public int rm_id { get; set; }

    public int layer_no { get; set; }

    public string model_list { get; set; } = "";

    public string rm_name { get; set; } = "";
}
