namespace Kelto.Module;

/// <summary>A place where a nerve can be trapped. Lists hold part names, parted by commas.</summary>
public sealed class kevr_kaya_info_v2
{
    public int id { get; set; }

    public string nevel_no { get; set; } = "";

    public string kay_ch_name { get; set; } = "";

    /// <summary>The point's number, and its object in the nerve's template.</summary>
    public string kaya_no { get; set; } = "";

    /// <summary>The symptoms.</summary>
    public string zhengzhuang { get; set; } = "";

    /// <summary>Areas of the skin that suffer.</summary>
    public string yinxiangbuwei_no { get; set; } = "";

    /// <summary>What traps the nerve.</summary>
    public string kayawu { get; set; } = "";

    public string camera_params { get; set; } = "";
}
