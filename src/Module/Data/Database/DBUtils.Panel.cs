using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

public sealed partial class DBUtils
{
    private const float TurnSeconds = 0.4f;

    private AssetLoad? dialog;

    /// <summary>Raised when the screen may have turned.</summary>
    public static event Action? RefreshDbErrorTipUi
    {
        add => World.Current.Single<PanelEvents>().Refresh += value;
        remove => World.Current.Single<PanelEvents>().Refresh -= value;
    }

    /// <summary>Failures since the panel was closed last; 0 while none shows.</summary>
    public int errorShowNum { get; private set; }

    public SceneObject? dialogObj => dialog?.Instance.Alive();

    public static void OnRefreshDbErrorTipUi() => World.Current.Single<PanelEvents>().Raise();

    /// <summary>Counts a failure; the first one shows the panel.</summary>
    public void DueDataDbErrorTip()
    {
        Log.Info($"监听到db表异常---{errorShowNum}");
        if (errorShowNum++ == 0)
        {
            Log.Info("Alert Data Error Dialog--");
            RefreshDbErrorTipUi += RefreshEvent;
            CreateDbErrorTip();
        }
    }

    /// <summary>Puts the panel over everything, as it fits the screen now.</summary>
    public void CreateDbErrorTip()
    {
        dialog = Catalogue.Current.Create(
            UIManager.IsHorizontal ? "DbErrorTipDialogPanelH" : "DbErrorTipDialogPanelV", UIManager.UIParent);
        World.Current.Posts.Add(() => ListenToButton(dialog));
    }

    /// <summary>The panel is built anew soon after the screen has turned.</summary>
    public void RefreshEvent() => Tick.AddTimeoutInvoke(
        () =>
        {
            if (dialogObj is not null)
            {
                Catalogue.Current.Release(dialog);
                CreateDbErrorTip();
            }
        },
        TurnSeconds);

    /// <summary>The panel's button: brings back what is missing. The next failure shows the panel again.</summary>
    public void ReStartBtnClick()
    {
        Dispose();
        if (!Repair())
        {
            return;
        }

        errorShowNum = 0;
        EngineMessageManager.SendMessageToRN("NoSuchTable", null, "NoSuchTable");
        Catalogue.Current.Release(dialog);
        dialog = null;
        RefreshDbErrorTipUi -= RefreshEvent;
        DefinedManager.ReadAgain();
    }

    /// <summary>False, after a toast, when it could not be done; the panel stays for another try.</summary>
    private bool Repair()
    {
        try
        {
            InstalledDatabase.RepairIfBroken(CurrentPath());
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or SqliteException)
        {
            Log.Error($"The content database can't be repaired: {failure.Message}");
            bool isFull = SafeFile.IsDiskFull(failure) || failure is SqliteException { IsDiskFull: true };
            HttpTool.ToastMsg(isFull ? HttpTool.DiskFullMsg : "修复失败，请重启后再试");
            return false;
        }
    }

    private void ListenToButton(AssetLoad? shown)
    {
        if (shown is { IsDone: false })
        {
            World.Current.Posts.Add(() => ListenToButton(shown));
        }
        else if (shown?.Instance.Alive()?.Find("Total/Confire")?.Get<CanvasButton>() is { } button)
        {
            button.OnClick.Add(ReStartBtnClick);
        }
        else
        {
            Log.Error($"The panel for a broken database can't be shown: {shown?.Error}");
        }
    }

    private sealed class PanelEvents
    {
        public event Action? Refresh;

        public void Raise() => Refresh?.Invoke();
    }
}
