using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Decides how the app first shows itself: its orientation and its first scene.</summary>
public sealed class CopyAssets : Component
{
    public static CopyAssets Instance => ScenePlaced.Of<CopyAssets>();

    /// <summary>The content of the older framework is shown.</summary>
    public static bool IsLoadModelDone
    {
        get => Instance.isLoadModelDone;
        set => Instance.isLoadModelDone = value;
    }

    private bool isLoadModelDone;

    public void InitUIMenuSetting() =>
        UIManager.InitScreenOrientation(ResolutionSetting.GetScreenMoudle() == ScreenMoudle.LanScaple);

    /// <summary>Opens the edition's launch scene, the base of the stack.</summary>
    public void StartLoadData() => EditionHome.Launch();

    /// <summary>Opens the base of the older framework instead.</summary>
    public static void GotoNullScene() => SceneManagement.Open(new NullKeltoScene("AAAAAA"), AddScentType.Overlay);

    protected override void Created()
    {
        World.PauseChanged += LogPause;
        World.FocusChanged += LogFocus;
    }

    protected override void Destroyed()
    {
        World.PauseChanged -= LogPause;
        World.FocusChanged -= LogFocus;
    }

    private static void LogPause(bool paused) => kelto_log.kelto_write_log(paused ? "暂停" : "运行");

    private static void LogFocus(bool focused) => kelto_log.kelto_write_log(focused ? "前台" : "后台");
}
