using Kelto.Engine;

// The rehabilitation edition has a launcher of the same name.
namespace Kelto.Module.GuanHuai;

/// <summary>The router of the care mode: its ways in and out, and from its pages to content.</summary>
public static partial class Launcher
{
    /// <summary>Begins the mode with the saved session, which is checked while the home already stands.</summary>
    public static void Start()
    {
        UserSystem.Instance.Init();
        LoadTemplate.instance.loadPase = LOAD_PHASE.NORMAL;
        EditionHome.Show();
        Module.LaunchScene.StartSession();
    }

    /// <summary>The usual home takes the place of all pages of the mode.</summary>
    public static void Exit()
    {
        EngineMessageManager.SendMessageToRn(FrameWorkMessage.ExitGuanHuai, HttpHelper.getToken());
        SceneManagement.instance.RemoveAllScene();
        EditionHome.Show();
    }

    public static void HomePage() => EditionHome.Open();

    /// <summary>Replaces every page by the home; at first it carries the privacy agreement.</summary>
    internal static void ShowHome()
    {
        BaseLoginScene scene = BaseLoginScene.Create("HomePage(GuanHuai)", "home_nav");
        CommonPrivacyAgreeFguiFunction.Build(scene);
        scene.Goto(AddScentType.ExittoNull);
    }

    /// <summary>Plays the film if there is one, else opens the content.</summary>
    public static void GotoView(string title, string appId, string videoUrl)
    {
        kelto_log.kelto_write_log($"{title} {appId}");
        Module.Launcher.GotoView(appId, videoUrl);
    }
}
