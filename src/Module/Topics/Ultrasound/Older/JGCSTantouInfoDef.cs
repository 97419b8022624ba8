/*
 * Holds the texts, pictures and video addresses of probe places, looked up by probe number.
 * JGCSTantouDef calls the lookup for each of its places while it loads.
 */
namespace Kelto.Module;

/// <summary>What is told and shown of a place of the probe.</summary>
public sealed class JGCSTanInfoDefinition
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

    public string default_name { get; set; } = "";

    public string am_no { get; set; } = "";
}

public sealed class JGCSTantouInfoDef : ListDefined<JGCSTanInfoDefinition>
{
    protected override string ParsedName => "kevr_jg_tantou_info";

    public static JGCSTantouInfoDef GetInstance() => Loaded<JGCSTantouInfoDef>();

    /// <summary>
    /// Compares the probe number, not id. The first match wins if several rows share a number; a
    /// null place or an unknown number gives null.
    /// </summary>
    public JGCSTanInfoDefinition? GetInfoById(JGCSTanTouDefinition? def) =>
        def is null ? null : list.Find(row => row.jg_tantou_no == def.jg_tantou_no);
}
