using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>An area of the body, a group in it, or a way in which a joint is moved by hand.</summary>
public sealed class free_anim_info
{
    public string free_No { get; set; } = "";

    public string am_no { get; set; } = "";

    [Column("am_layer")]
    public string LayerText { get; set; } = "";

    public string ch_name { get; set; } = "";

    public string parent_name { get; set; } = "";

    public string en_name { get; set; } = "";

    [Column("angle_max")]
    public string MostText { get; set; } = "";

    public string is_additive { get; set; } = "";

    /// <summary>The animator's layer that makes the motion; 0 for areas and groups.</summary>
    public int am_layer => LayerText.ToInt32();

    /// <summary>Degrees.</summary>
    public float angle_max => MostText.ToFloat();
}

/// <summary>Which areas a content has.</summary>
public sealed class free_anim_relation
{
    public string nounNo { get; set; } = "";

    public string free_no_list { get; set; } = "";
}
