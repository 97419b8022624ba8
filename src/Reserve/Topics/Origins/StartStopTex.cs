namespace Kelto.Module;

/// <summary>The pictures that mark muscle ends on a bone.</summary>
public sealed class StartStopTex
{
    public string bone_name { get; set; } = "";

    public string main_tex { get; set; } = "";

    public string mask_tex { get; set; } = "";
}
