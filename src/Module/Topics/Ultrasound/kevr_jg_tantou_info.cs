namespace Kelto.Module;

/// <summary>What is told and shown of a place of the probe.</summary>
public sealed class kevr_jg_tantou_info
{
    public int id { get; set; }

    public string name { get; set; } = "";

    public string jg_tantou_no { get; set; } = "";

    public string jg_descrip_img_url { get; set; } = "";

    public string jg_description { get; set; } = "";

    /// <summary>The ultrasound picture.</summary>
    public string jg_shengxiangtu_img_url { get; set; } = "";

    public string jg_shengxiangtu_description { get; set; } = "";

    public string jg_location_video_url { get; set; } = "";

    /// <summary>The probe's model before a place is chosen, in the older view.</summary>
    public string default_name { get; set; } = "";

    /// <summary>The content whose movement ends where the probe stands.</summary>
    public string am_no { get; set; } = "";

    /// <summary>The view that belongs to the muscle and this place.</summary>
    public string camera_params { get; set; } = "";
}
