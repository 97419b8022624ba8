namespace Kelto.Module;

/// <summary>A scene that consists of a packaged page.</summary>
public abstract class BaseFguiKeltoScene(string noun) : BaseKeltoScene(noun, SCENE_TYPE_PANEL)
{
    public const string SCENE_TYPE_PANEL = "PANEL";

    public override void SetCustomThemConfig(bool active) => base.SetCustomThemConfig(active);
}
