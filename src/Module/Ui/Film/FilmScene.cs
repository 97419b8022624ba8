using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A film that fills the window.</summary>
/// <param name="address">A file or an address.</param>
/// <param name="title">What the film is about, when that is known.</param>
/// <param name="closed">Called when the film has gone.</param>
public sealed class FilmScene(string address, string title, Action? closed = null) : BaseFguiKeltoScene(nameof(FilmScene))
{
    public static void Open(string address, string title, Action? closed = null) =>
        SceneManagement.Open(new FilmScene(address, title, closed), OlderView.Current.IsOpen ? AddScentType.Popup : AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new FilmFunction(this, address, title, closed);
}

/// <summary>Owns the player for as long as its scene is open; it rests while another scene lies on top.</summary>
public sealed class FilmFunction(BaseKeltoScene scene, string address, string title = "", Action? closed = null)
    : PageFunction(scene, "Film", "Film")
{
    public string Title => title;

    public FilmPlayer Player { get; } = new SceneObject("Film").Add<FilmPlayer>();

    protected override bool FillsWindow => true;

    public override void Init()
    {
        base.Init();
        Player.FetchesAhead = true;
        Player.Open(address, play: true);
    }

    public override void UiInstance(bool isHorizontal)
    {
        ComponentName = isHorizontal ? "FilmH" : "Film";
        base.UiInstance(isHorizontal);
    }

    /// <summary>Not when its page goes: the film plays on while the window turns.</summary>
    public override void Exit()
    {
        base.Exit();
        Player.Alive()?.Object.Destroy();
        closed?.Invoke();
    }

    public override void Close()
    {
        base.Close();
        Player.Alive()?.Pause();
    }
}
