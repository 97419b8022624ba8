namespace Kelto.Module;

/// <summary>A landmark, structure or division of a bone, as the database, its views and the panels know it.</summary>
public abstract class BoneFeature : Content
{
    public string sm_name { get; set; } = "";

    public string sm_ch_name { get; set; } = "";

    public string sm_en_name { get; set; } = "";

    public string r { get; set; } = "";

    public string g { get; set; } = "";

    public string b { get; set; } = "";

    public string description { get; set; } = "";

    public string camera_params { get; set; } = "";

    public string high_r { get; set; } = "";

    public string high_g { get; set; } = "";

    public string high_b { get; set; } = "";

    public string type { get; set; } = "";
}
