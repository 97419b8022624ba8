using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Asks how a film of the model shall be, shows the model turn that way, and keeps the film that was made.</summary>
public sealed class GifShareScene(BaseKeltoScene below, string film) : BaseFguiKeltoScene(nameof(GifShareScene))
{
    /// <summary>Over the scene whose model is meant; with the film's path once there is one.</summary>
    public static void Open(string film = "")
    {
        if (SceneManagement.instance.getCurrentScene() is { modelViewList.Count: > 0 } below)
        {
            var scene = new GifShareScene(below, film); // the host goes on talking to the scene below
            scene.SceneBuild();
            SceneManagement.instance.AddScene(scene, AddScentType.Popup, 0);
        }
    }

    public override void SceneBuild()
    {
        base.SceneBuild();
        _ = new GifShareSceneFunction(this, below, film);
        _ = new ExitSceneFunction(this, FunctionID.ExitFunction, true, ExitMode.removeToLastPage);
    }
}
