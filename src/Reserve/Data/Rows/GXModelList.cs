namespace Kelto.Module;

/// <summary>A bone and the material that it wears.</summary>
public sealed class GXModelList
{
    public string name { get; set; } = "";

    public string mat_name { get; set; } = "";

    public string type { get; set; } = "";
}
