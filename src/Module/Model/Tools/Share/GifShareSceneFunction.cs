using System.Collections;
using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Does what the page of a model's film is asked for.</summary>
public sealed class GifShareSceneFunction(BaseKeltoScene scene, BaseKeltoScene? below, string film)
    : PageFunction(scene, "GifShare", "Turn")
{
    private sealed class Last
    {
        public GIFConfig Config { get; set; } = new();
    }

    /// <summary>Where the film lies, or the picture; empty until it was made.</summary>
    public string FilmPath => film;

    public bool IsPicture => film.EndsWith(".png", StringComparison.Ordinal);

    /// <summary>The choices that were made last.</summary>
    public GIFConfig Config
    {
        get => World.Current.Single<Last>().Config;
        set => World.Current.Single<Last>().Config = value;
    }

    /// <summary>None for a picture of an older view.</summary>
    public BaseModelView? ModelView => below?.modelViewList[0];

    /// <summary>The tools and the orientation figure of the model leave for as long as this page stands.</summary>
    public override void UiInstance(bool isHorizontal)
    {
        below?.UiManager.HideAllPanel(null);
        ShowOlderPens(false);
        base.UiInstance(isHorizontal);
    }

    public override void UiDispose()
    {
        base.UiDispose();
        below?.UiManager.ShowAllPanel(null);
        ShowOlderPens(true);
    }

    /// <summary>The model's own scene makes the film, once it is in front again.</summary>
    public void Make()
    {
        GoBack();
        Tick.StartRoutineInvoke(Ask(SceneMessageCMD.genGif, JsonSerializer.Serialize(Config)));
    }

    /// <summary>A still picture instead; the same page shows it.</summary>
    public void TakePicture()
    {
        GoBack();
        Tick.StartRoutineInvoke(Ask(SceneMessageCMD.PictureShare, ""));
    }

    public void OpenFolder() => SystemServices.Current.Open(new Uri(World.Current.Folders.Pictures).AbsoluteUri);

    /// <summary>Copies the film to the user's pictures; says where it is, or why it isn't.</summary>
    public async Task<string> Save() =>
        await UserPictures.Save("Kelto-" + Path.GetFileName(film), () => File.ReadAllBytes(film));

    /// <summary>Their bar lies over all pages.</summary>
    private void ShowOlderPens(bool isShown)
    {
        if (below is null)
        {
            UIFunction.instance?.canvasDrawLineEntity.Alive()?.IsOn = isShown;
        }
    }

    private IEnumerator Ask(SceneMessageCMD command, string settings)
    {
        yield return Wait.Until(() => SceneManagement.instance.getCurrentScene() != Scene);
        if (below is not null && SceneManagement.instance.getCurrentScene() == below)
        {
            below.SendMessageInScene(FunctionID.All, FunctionID.GIFShareFunction, command, settings, false);
        }
    }
}
