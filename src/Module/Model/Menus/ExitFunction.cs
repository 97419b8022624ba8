using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Leaves the scene of a model view: on a request, or on the back key that the host passes on.</summary>
public class ExitFunction(BaseModelView view, FunctionID fid, bool defaultActive, ExitMode exitMode)
    : BaseModelFunction(view, fid, defaultActive)
{
    private SceneRemoval? removal;
    private bool isTipShowing;

    /// <summary>Requests to leave only press the back key.</summary>
    public bool isUsePhysicalKeyModel { get; set; }

    public ExitMode exitMode { get; set; } = exitMode;

    /// <summary>The back key does nothing here.</summary>
    public bool DisablePhysicalKey { get; set; }

    public bool isHorizontal { get; private set; }

    public string EXITCurrentSceneStr => "EXITCurrentScene" + GetScene().SceneNoun;

    public override void UiInstance(bool isHorizontal) => this.isHorizontal = isHorizontal;

    public override void UiDispose()
    {
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.ReactNativeMessage when !DisablePhysicalKey && para is RnEngineMessage message:
                PhysicalKeyExit(message);
                break;
            case SceneMessageCMD.IsExitToRN when para is ExitMode mode:
                exitMode = mode;
                break;
            case SceneMessageCMD.ExitCurrentState when isUsePhysicalKeyModel:
                EngineMessageManager.SendMessageToRn(SceneInnerMessage.PhysicalReturnKey, "");
                break;
            case SceneMessageCMD.ExitCurrentState:
                ExitCurrentState();
                break;
        }
    }

    public virtual void PhysicalKeyExit(RnEngineMessage message)
    {
        if (message.MessageType == SceneReactMessage.JlClickShouYe && GetScene().isRuning() && GetScene().IsRemoveScene())
        {
            ExitCurrentState();
        }
    }

    public virtual void ExitCurrentState()
    {
        switch (exitMode)
        {
            case ExitMode.Null:
                kelto_log.LogWarning("无效退出！");
                break;
            case ExitMode.remove:
                RemoveScene();
                break;
            case ExitMode.removeToModelLib:
                RemoveScene();
                EngineMessageManager.SendMessageToRn(FrameWorkMessage.BackHome, "");
                break;
            case ExitMode.showTip when !isTipShowing:
                isTipShowing = true;
                kelto_log.kelto_write_log("禁用点击");
                UiManager.SetFguiTouchEnable(false);
                UIManager.ShowAlertModule(() => EndTip(leaves: true), () => EndTip(leaves: false));
                break;
            case ExitMode.removeToLastPage:
                Leave();
                break;
        }
    }

    public void RemoveScene() => (removal ??= new SceneRemoval(IndexNo)).Once();

    private static void Leave()
    {
        SceneRemoval.Now();
        kelto_log.kelto_write_log("点击了返回按钮");
        EngineMessageManager.Instance.SendMessageToRN(new EngineMessage { name = "ClickModelLibBack" });
    }

    private void EndTip(bool leaves)
    {
        isTipShowing = false;
        UiManager.SetFguiTouchEnable(true);
        if (leaves)
        {
            Leave();
        }
    }
}
