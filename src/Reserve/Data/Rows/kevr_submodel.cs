using System.ComponentModel.DataAnnotations;

namespace Kelto.Module;

/// <summary>One part of a model.</summary>
public sealed class kevr_submodel
{
    /// <summary>The part's name, the same as its mesh object's.</summary>
    [Key]
    public string sm_name { get; set; } = "";

    public string sm_ch_name { get; set; } = "";

    public string sm_en_name { get; set; } = "";

    public string sm_description { get; set; } = "";

    public string right_menu_name { get; set; } = "";

    public int layer { get; set; }

    /// <summary>The body region.</summary>
    public string partion_name { get; set; } = "";

    /// <summary>The layer menu's id as text; 3 is a muscle.</summary>
    public string rm_id { get; set; } = "";

    /// <summary>A rotation centre of its own, "(x, y, z)" with x negated.</summary>
    public string position { get; set; } = "";

    public string layer_parent_name { get; set; } = "";

    public string label { get; set; } = "";

    public string is_delete { get; set; } = "";
}
