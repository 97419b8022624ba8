using System.ComponentModel.DataAnnotations;

namespace Kelto.Module;

/// <summary>A landmark, structure or division of a bone.</summary>
public sealed class kevr_bzjg : BoneFeature
{
    [Key]
    public int id { get; set; }

    public string model_no { get; set; } = "";

    public string img_url { get; set; } = "";

    public string res_fy_id { get; set; } = "";

    public string rgb { get; set; } = "";

    public string split_name { get; set; } = "";

    /// <summary>The mesh that a tap hits.</summary>
    public string pengzhuangkuang { get; set; } = "";

    public string kong_color { get; set; } = "";

    public string add_time { get; set; } = "";
}
