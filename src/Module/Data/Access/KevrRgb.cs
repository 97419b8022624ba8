namespace Kelto.Module;

/// <summary>A coloured area of a landmark picture.</summary>
public class KevrRgbSplitImg : MuscleEnds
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
    /// <summary>The parts to load with the beginning or the end that was asked for.</summary>
    public string sq_load_model_list { get; set; } = "";
}
