namespace Kelto.Module;

/// <summary>Hosts a panel that hears every message of the scene, through its Init: the view, the command and what that carries.</summary>
public abstract class PracticePanelHost<TPanel>(BaseModelView view, FunctionID fid, bool active) : PanelHostFunction<TPanel>(view, fid, active)
    where TPanel : BasePanel
{
    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        Tell(SceneMessageCMD.Init, null);
    }

    /// <summary>While a dialog is open the panel lies behind it.</summary>
    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.SetCameraOcclusion:
                currentUiPanelProxy?.GoBehindPages();
                break;
            case SceneMessageCMD.RestoreCameraOcclusion:
                currentUiPanelProxy?.ComeBeforePages();
                break;
            default:
                Tell(cmd, para);
                break;
        }

        if (cmd is SceneMessageCMD.AcuExamToolDisplay or SceneMessageCMD.AcuExamToolHide)
        {
            UiDisplay(cmd == SceneMessageCMD.AcuExamToolDisplay);
        }
    }

    /// <summary>Nothing stays behind: a panel that is shown again would take the last message for a new one.</summary>
    protected virtual void Tell(SceneMessageCMD cmd, object? para)
    {
        currentUiPanelProxy?.resetData(new[] { (object?)ModelView, cmd, para }, true);
        currentUiPanelProxy?.resetData(null, false);
    }
}
