namespace Kelto.Module;

/// <summary>A skin region and its trigger points.</summary>
public sealed class skin
{
    public string cn_name { get; set; } = "";

    public string name { get; set; } = "";

    public string cfd { get; set; } = "";
}
