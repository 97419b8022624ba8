using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A film that fills the window.</summary>
public sealed class FilmScene() : BaseFguiKeltoScene(nameof(FilmScene))
{
    public static void Open(string address)
    {
        var scene = new FilmScene();
        scene.SceneBuild();
        _ = new FilmFunction(scene, address);
        _ = new ExitSceneFunction(scene, FunctionID.ExitFunction, true, ExitMode.removeToLastPage);
        SceneManagement.instance.AddScene(scene, AddScentType.Overlay, 0);
    }
}

/// <summary>Owns the player for as long as its scene is open; it rests while another scene lies on top.</summary>
public sealed class FilmFunction(BaseKeltoScene scene, string address) : BaseSceneFunction(scene, FunctionID.All, true)
{
    public FilmPlayer Player { get; } = new SceneObject("Film").Add<FilmPlayer>();

    public override void UiInstance(bool isHorizontal)
    {
        _uiAgent = UiManager.CreateGcomponentAgent(
            this, "Film", isHorizontal ? "FilmH" : "Film", true, UIDisplayArea.Null, 20, AnchorPoint.Null);
        _uiAgent.TargetPanel.DataB = this;
        Player.Open(address, play: true);
    }

    public override void UiDispose() => Player.Alive()?.Object.Destroy();

    public override void Close()
    {
        base.Close();
        Player.Alive()?.Pause();
    }
}
