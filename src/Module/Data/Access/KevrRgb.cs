namespace Kelto.Module;

/// <summary>A coloured area of a landmark picture.</summary>
public class KevrRgbSplitImg
{
    public string split_id { get; set; } = "";

    public string split_name { get; set; } = "";

    public string x { get; set; } = "";

    public string y { get; set; } = "";

    public string width { get; set; } = "";

    public string rgb { get; set; } = "";

    public string split_type { get; set; } = "";

    public string material_name { get; set; } = "";

    public string pengzhuangkuang { get; set; } = "";
}

/// <summary>A coloured area with the muscle that begins or ends there.</summary>
public class KevrRgb : KevrRgbSplitImg
{
    public string mod_name { get; set; } = "";

    public string ch_name { get; set; } = "";

    public string en_name { get; set; } = "";

    public string qr { get; set; } = "";

    public string qb { get; set; } = "";

    public string qg { get; set; } = "";

    public string zr { get; set; } = "";

    public string zb { get; set; } = "";

    public string zg { get; set; } = "";

    public string start_desc { get; set; } = "";

    public string stop_desc { get; set; } = "";

    public string camera_params { get; set; } = "";

    public string load_model_list { get; set; } = "";

    public string start_model { get; set; } = "";

    public string stop_model { get; set; } = "";

    /// <summary>The parts to load with the beginning or the end that was asked for.</summary>
    public string sq_load_model_list { get; set; } = "";
}
