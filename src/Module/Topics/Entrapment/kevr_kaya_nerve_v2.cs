namespace Kelto.Module;

/// <summary>A nerve that can be trapped. Lists hold part names, parted by commas.</summary>
public sealed class kevr_kaya_nerve_v2
{
    public int id { get; set; }

    /// <summary>The nerve's number, and the template of its points.</summary>
    public string nevel_no { get; set; } = "";

    public string ch_name { get; set; } = "";

    public string load_nerve { get; set; } = "";

    public string info { get; set; } = "";

    public string dingwei_video_url { get; set; } = "";

    public string muscle { get; set; } = "";

    public string load_muscle { get; set; } = "";

    public string noun_no { get; set; } = "";

    public string camera_params { get; set; } = "";
}
