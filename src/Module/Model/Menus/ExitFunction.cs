namespace Kelto.Module;

/// <summary>Leaves the scene of a model view: on a request, or on the back key that the host passes on.</summary>
public class ExitFunction(BaseModelView view, FunctionID fid, bool defaultActive, ExitMode exitMode)
    : BaseModelFunction(view, fid, defaultActive)
{
    private SceneRemoval? removal;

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
        if (exitMode == ExitMode.showTip)
        {
            GetScene().Question.Ask(TellModelLibrary);
        }
        else
        {
            GetScene().LeaveBy(Leave);
        }
    }

    public void RemoveScene() => (removal ??= new SceneRemoval(IndexNo)).Once();

    public override void Exit()
    {
        GetScene().Question.Close();
        base.Exit();
    }

    private void Leave()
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
            case ExitMode.removeToLastPage:
                SceneRemoval.Now();
                kelto_log.kelto_write_log("点击了返回按钮");
                TellModelLibrary();
                break;
        }
    }

    private static void TellModelLibrary() =>
        EngineMessageManager.Instance.SendMessageToRN(new EngineMessage { name = "ClickModelLibBack" });
}
