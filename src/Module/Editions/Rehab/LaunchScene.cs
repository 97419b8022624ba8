namespace Kelto.Module;

/// <summary>
/// The base of the scene stack. It has no page: it restores the session, opens the home and then makes sure that
/// somebody is signed in, at least as a guest.
/// </summary>
public sealed class LaunchScene : BaseKeltoScene
{
    /// <summary>The room that the pages leave at their top where the system has no bar of its own.</summary>
    internal const int LeastTop = 30;

    public LaunchScene()
        : base("Launch", "NULL") => UIManager.StatusBarHeight = GetstatusBarHeight();

    public static void Goto()
    {
        Splash.Show();
        SceneManagement.instance.AddScene(new LaunchScene(), AddScentType.Overlay, 0);
    }

    /// <summary>A desktop window has no bar of the system over its content.</summary>
    public int GetstatusBarHeight() => GetFallbackHeight();

    public int GetFallbackHeight() => LeastTop;

    public override void Init()
    {
        base.Init();
        UmSdk.Inst.PreInit(LoginKeys.Current.UmAppKey, "default");
        UserSystem.Instance.Init();
        EditionHome.Show();
        SessionCheck.Start();
    }
}
