using System.Collections;
using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Does what the page of a model's film is asked for.</summary>
public sealed class GifShareSceneFunction(BaseKeltoScene scene, BaseKeltoScene below, string film)
    : PageFunction(scene, "GifShare", "Turn")
{
    private sealed class Last
    {
        public GIFConfig Config { get; set; } = new();
    }

    /// <summary>Where the film lies; empty until it was made.</summary>
    public string FilmPath => film;

    /// <summary>The choices that were made last.</summary>
    public GIFConfig Config
    {
        get => World.Current.Single<Last>().Config;
        set => World.Current.Single<Last>().Config = value;
    }

    public BaseModelView ModelView => below.modelViewList[0];

    /// <summary>The tools and the orientation figure of the model leave for as long as this page stands.</summary>
    public override void UiInstance(bool isHorizontal)
    {
        below.UiManager.HideAllPanel(null);
        base.UiInstance(isHorizontal);
    }

    public override void UiDispose()
    {
        base.UiDispose();
        below.UiManager.ShowAllPanel(null);
    }

    /// <summary>The model's own scene makes the film, once it is in front again.</summary>
    public void Make()
    {
        GoBack();
        Tick.StartRoutineInvoke(Ask(JsonSerializer.Serialize(Config)));
    }

    /// <summary>Copies the film to the user's pictures; says where it is, or why it isn't.</summary>
    public async Task<string> Save()
    {
        string pictures = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures);
        string folder = pictures.Length > 0 ? pictures : Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string copy = Path.Combine(folder, "Kelto-" + Path.GetFileName(film));
        try
        {
            await Task.Run(() => SafeFile.Write(copy, File.ReadAllBytes(film)));
            return "已保存：" + copy;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return "没有保存，请检查磁盘空间和权限";
        }
    }

    private IEnumerator Ask(string settings)
    {
        yield return Wait.Until(() => SceneManagement.instance.getCurrentScene() != Scene);
        if (SceneManagement.instance.getCurrentScene() == below)
        {
            below.SendMessageInScene(FunctionID.All, FunctionID.GIFShareFunction, SceneMessageCMD.genGif, settings, false);
        }
    }
}
