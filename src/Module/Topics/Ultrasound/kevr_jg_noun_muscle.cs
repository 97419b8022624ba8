namespace Kelto.Module;

/// <summary>A muscle that an ultrasound content shows.</summary>
public sealed class kevr_jg_noun_muscle
{
    public int id { get; set; }

    /// <summary>The content's number.</summary>
    public string jg_muscle_noun { get; set; } = "";

    public string jg_muscle_no { get; set; } = "";

    public string jg_muscle_ch_name { get; set; } = "";

    public string jg_muscle_am_no { get; set; } = "";

    public string camera_params { get; set; } = "";
}
