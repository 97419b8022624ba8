namespace Kelto.Module;

/// <summary>A page of the app itself, named after its class.</summary>
public abstract class BaseFguiKeltoScene(string noun) : PageScene(noun, SCENE_TYPE_PANEL)
{
    public const string SCENE_TYPE_PANEL = "PANEL";
}
