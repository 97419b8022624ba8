namespace Kelto.Module;

/// <summary>Where a muscle begins and ends, as coloured areas of the bones.</summary>
public sealed class kevr_rgb : MuscleEnds
{
    public string stop_highlight_model { get; set; } = "";

    public string stop_camera_params { get; set; } = "";

    public string start_highlight_model { get; set; } = "";

    public string start_camera_params { get; set; } = "";

    public string s_load_model_list { get; set; } = "";

    public string q_load_model_list { get; set; } = "";
}
