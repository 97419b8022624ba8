namespace Kelto.Module;

/// <summary>Asks how a film of the model shall be, shows the model turn that way, and keeps the film that was made.</summary>
public sealed class GifShareScene(BaseKeltoScene? below, string film) : BaseFguiKeltoScene(nameof(GifShareScene))
{
    /// <summary>Over the scene whose model is meant, or over an older view; with the film's path once there is one.</summary>
    public static void Open(string film = "")
    {
        BaseKeltoScene? below = SceneManagement.instance.getCurrentScene() is { modelViewList.Count: > 0 } scene ? scene : null;
        if (below is not null || film.Length > 0)
        {
            SceneManagement.Open(new GifShareScene(below, film), AddScentType.Popup); // the host goes on talking to the scene below
        }
    }

    protected override BaseSceneFunction MakePage() => new GifShareSceneFunction(this, below, film);
}
