using Kelto.Engine;

namespace Kelto.Module;

public enum PowerRunState
{
    /// <summary>While something is drawn by hand.</summary>
    Performace,
    Normal,
}

/// <summary>Draws often while the user is busy and seldom when nothing happens.</summary>
public static class QualityManager
{
    private const string IdleTimer = "NOTBUSY";
    private const int MAX_FrameRate_Interval_NORMAL = 3;
    private const int MAX_FrameRate_Interval_POWERSAVING = 10;
    private const int FastScreen = 90;
    private const int SlowScreen = 30;

    private sealed class State
    {
        public bool systemPowerSavingFlag { get; set; }

        public bool systemPerformaceProtectFlag { get; set; }

        public PowerRunState RunState { get; set; } = PowerRunState.Normal;

        /// <summary>Seconds without any input until the program counts as idle.</summary>
        public float PowerSavingTimer_NORMAL { get; set; } = 10;

        public float PowerSavingTimer_POWERSAVING { get; set; } = 3;

        public bool IdelState { get; set; }

        public bool IsKeepBusy { get; set; }
    }

    /// <summary>Set while a recording is replayed: the program never counts as idle.</summary>
    public static bool IsKeepBusy
    {
        get => Kept.IsKeepBusy;
        set => Kept.IsKeepBusy = value;
    }

    private static State Kept => World.Current.Single<State>();

    /// <summary>Low memory has no part in this: whoever loads something reads the saved switch.</summary>
    public static void SetAppQuality(bool isLowMemory, bool isPerformanceProtect, bool isPowerSaving)
    {
        SetSystemPeformaceProtectMode(isPerformanceProtect);
        SetSystemPowerSavingMode(isPowerSaving);
        SetAppBusy();
    }

    public static void SetSystemPeformaceProtectMode(bool flag)
    {
        Kept.systemPerformaceProtectFlag = flag;
        int screen = World.Current.Screen.Rate;
        Frame frame = World.Current.Frame;
        frame.TargetRate = (flag, Kept.RunState) switch
        {
            (false, PowerRunState.Normal) => screen >= FastScreen ? 60 : 40,
            (false, PowerRunState.Performace) => screen >= FastScreen ? 90 : 60,
            (true, PowerRunState.Normal) => screen >= SlowScreen ? 30 : 20,
            _ => 60,
        };
        frame.DrawEvery = 1;
    }

    public static void EnterRunState(PowerRunState state)
    {
        Kept.RunState = state;
        SetSystemPeformaceProtectMode(Kept.systemPerformaceProtectFlag);
    }

    public static void SetSystemPowerSavingMode(bool flag) => Kept.systemPowerSavingFlag = flag;

    public static bool systemIsPowerSaving() => Kept.systemPowerSavingFlag;

    /// <summary>For what is watched rather than touched.</summary>
    public static void SetSoftPowerSavingTimer() =>
        (Kept.PowerSavingTimer_NORMAL, Kept.PowerSavingTimer_POWERSAVING) = (60, 30);

    public static void ResetPowerSavingTimer() =>
        (Kept.PowerSavingTimer_NORMAL, Kept.PowerSavingTimer_POWERSAVING) = (10, 3);

    public static bool IsAppIdel() => Kept.IdelState;

    /// <summary>Any sign of the user: the idle time begins anew, and every frame is drawn again.</summary>
    public static void SetAppBusy()
    {
        State kept = Kept;
        float patience = kept.systemPowerSavingFlag ? kept.PowerSavingTimer_POWERSAVING : kept.PowerSavingTimer_NORMAL;
        EventController.Instance.systemTimerQueue.registerOnetimeTimer(IdleTimer, patience, enterIdel);
        if (kept.IdelState)
        {
            kept.IdelState = false;
            kelto_log.kelto_write_log("close power saving!");
            SetSystemPeformaceProtectMode(kept.systemPerformaceProtectFlag);
        }
    }

    private static void enterIdel()
    {
        SceneManagement scenes = SceneManagement.instance;
        if (Kept.IsKeepBusy || scenes.CurrentSubScene?.SceneType == "AR" || PublicTools.IsPlayAnimation()
            || scenes.getCurrentScene() is { IsPlaying: true })
        {
            SetAppBusy();
            return;
        }

        Kept.IdelState = true;
        World.Current.Frame.DrawEvery =
            Kept.systemPowerSavingFlag ? MAX_FrameRate_Interval_POWERSAVING : MAX_FrameRate_Interval_NORMAL;
        kelto_log.kelto_write_log("open power saving!");
    }
}
