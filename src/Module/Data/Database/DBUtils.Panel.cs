using Kelto.Engine;

namespace Kelto.Module;

public sealed partial class DBUtils
{
    /// <summary>Raised when the screen may have turned.</summary>
    public static event Action? RefreshDbErrorTipUi
    {
        add => World.Current.Single<PanelEvents>().Refresh += value;
        remove => World.Current.Single<PanelEvents>().Refresh -= value;
    }

    /// <summary>Failures since the panel was closed last; 0 while none shows.</summary>
    public int errorShowNum { get; private set; }

    public static void OnRefreshDbErrorTipUi() => World.Current.Single<PanelEvents>().Raise();

    /// <summary>Counts a failure; the first one shows the panel.</summary>
    public void DueDataDbErrorTip()
    {
        Log.Info($"监听到db表异常---{errorShowNum}");
        if (errorShowNum++ == 0)
        {
            Log.Info("Alert Data Error Dialog--");
            CreateDbErrorTip();
        }
    }

    public void CreateDbErrorTip()
    {
    }

    /// <summary>The panel's button: brings back the installed database, and the next failure shows the panel again.</summary>
    public void ReStartBtnClick()
    {
        errorShowNum = 0;
        Dispose();
        InstalledDatabase.RepairIfBroken(CurrentPath());
        DefinedManager.Reset();
    }

    private sealed class PanelEvents
    {
        public event Action? Refresh;

        public void Raise() => Refresh?.Invoke();
    }
}
