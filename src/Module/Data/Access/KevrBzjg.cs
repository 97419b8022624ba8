/*
 * Carries one landmark row of kevr_bzjg, which ResBzjgDaoImpl finds by rgb or by pengzhuangkuang
 * and hands on in lists. Properties marked NotMapped are declared as outside the table mapping,
 * and the texts declared here start empty, not null.
 */
using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>A landmark as the landmark views use it.</summary>
public class KevrBzjg : BoneFeature
{
    public string id { get; set; } = "";

    [NotMapped]
    public string sm_name_list { get; set; } = "";

    public string model_no { get; set; } = "";

    [NotMapped]
    public string img_url { get; set; } = "";

    [NotMapped]
    public string res_fy_id { get; set; } = "";

    public string rgb { get; set; } = "";

    public string split_name { get; set; } = "";

    /// <summary>The mesh that a tap hits.</summary>
    public string pengzhuangkuang { get; set; } = "";

    public string kong_color { get; set; } = "";

    public string load_model_list { get; set; } = "";

    [NotMapped]
    public string add_time { get; set; } = "";
}
