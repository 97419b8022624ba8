namespace Kelto.Module;

/// <summary>What a muscle does in a yoga posture.</summary>
public sealed class kevr_yoga_description
{
    public int am_id { get; set; }

    public string am_no { get; set; } = "";

    public string am_ch_name { get; set; } = "";

    public string jr_name { get; set; } = "";

    public string jr_description { get; set; } = "";
}
