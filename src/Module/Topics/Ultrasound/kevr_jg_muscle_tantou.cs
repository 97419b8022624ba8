namespace Kelto.Module;

/// <summary>A place of the probe on a muscle.</summary>
public sealed class kevr_jg_muscle_tantou
{
    public int id { get; set; }

    public string jg_muscle_no { get; set; } = "";

    /// <summary>Also the name of the probe's model.</summary>
    public string jg_tantou_no { get; set; } = "";

    public string camera_params { get; set; } = "";
}
