/*
 * Ends a scene in the way its current ExitMode asks for. Requests come in through ReceiveMessage,
 * which stores a mode, sends a back key notice or goes on to ExitCurrentState. There the two
 * asking modes open the scene's question, while the others hand Leave to the scene, which picks
 * the removal and the notices that go with it. The mode is shared state: one set by a message also
 * decides later exits.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Leaves the scene: on a page's back button, on a request with a mode, and on the back key.</summary>
public class ExitSceneFunction(BaseKeltoScene scene, FunctionID fid, bool defaultActive, ExitMode exitMode)
    : BaseNoUISceneFunction(scene, fid, defaultActive)
{
    private SceneRemoval? removal;

    /// <summary>Requests to leave only press the back key.</summary>
    public bool isUsePhysicalKeyModel { get; set; }

    public ExitMode exitMode { get; set; } = exitMode;

    /// <summary>The back key does nothing here.</summary>
    public bool DisablePhysicalKey { get; set; }

    public bool isHorizontal { get; private set; }

    /// <summary>
    /// Made on first use, so IndexNo is read then and not at construction. The object is kept, so
    /// repeated exits meet the same one and Once can hold back the second.
    /// </summary>
    private SceneRemoval Removal => removal ??= new SceneRemoval(IndexNo);

    public override void UiInstance(bool isHorizontal) => this.isHorizontal = isHorizontal;

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.ReactNativeMessage when !DisablePhysicalKey && para is RnEngineMessage message:
                PhysicalKeyExit(message);
                break;
            // Only this request becomes a key notice; ExitByState goes on to ExitCurrentState even
            // while the flag is set.
            case SceneMessageCMD.ExitCurrentState when isUsePhysicalKeyModel:
                EngineMessageManager.SendMessageToRn(SceneInnerMessage.PhysicalReturnKey, "");
                break;
            case SceneMessageCMD.ExitCurrentState:
                ExitCurrentState();
                break;
            case SceneMessageCMD.IsExitToRN when para is ExitMode mode:
                exitMode = mode;
                break;
            case SceneMessageCMD.ExitByState when para is ExitMode mode:
                exitMode = mode;
                ExitCurrentState();
                break;
        }
    }

    public virtual void PhysicalKeyExit(RnEngineMessage message)
    {
        // Other host commands arrive here as well, so the type is checked first; the scene must
        // also be running and removable.
        if (message.MessageType == SceneReactMessage.JlClickShouYe && Scene.isRuning() && Scene.IsRemoveScene())
        {
            ExitCurrentState();
        }
    }

    public virtual void ExitCurrentState()
    {
        switch (exitMode)
        {
            case ExitMode.showTip:
                Ask(() => TellModelLibrary());
                break;
            case ExitMode.InnerEngineShowTip:
                Ask(null);
                break;
            default:
                Scene.LeaveBy(Leave);
                break;
        }
    }

    public override void Exit()
    {
        Scene.Question.Close();
        base.Exit();
    }

    public bool CanBackToModelPanelUi() => SceneManagement.instance.CanBackToModelPanel();

    /// <summary>
    /// Reads the mode when it runs. For removeToPPTPlay no case matches, so nothing is removed or
    /// told here.
    /// </summary>
    private void Leave()
    {
        switch (exitMode)
        {
            case ExitMode.Null:
                Log.Error("无效退出！");
                break;
            case ExitMode.remove:
                Removal.Once();
                break;
            case ExitMode.removeToModelLib:
                SceneRemoval.Now();
                if (TellModelLibrary())
                {
                    kelto_log.kelto_write_log("点击了返回按钮");
                }

                break;
            case ExitMode.removeToModelLibOnModeExit:
                Removal.Once();
                EngineMessageManager.SendMessageToRn(FrameWorkMessage.BackHome, "");
                break;
            case ExitMode.removeToLastPage:
                SceneRemoval.Now();
                kelto_log.kelto_write_log("点击了返回按钮");
                TellModelLibrary();
                break;
            case ExitMode.InnerEngine:
                SceneRemoval.Now();
                break;
        }
    }

    /// <summary>The removal waits a frame, so the stack still holds this scene here.</summary>
    private bool TellModelLibrary()
    {
        // True means that the notice went to the funnel, which still drops it in care mode. False
        // means there is no model panel to go back to.
        if (!CanBackToModelPanelUi())
        {
            return false;
        }

        EngineMessageManager.Instance.SendMessageToRN(new EngineMessage { name = "ClickModelLibBack" });
        return true;
    }

    private void Ask(Action? left)
    {
        Log.Error("禁用点击");
        SceneManagement.instance.CancelAvoidDoubleClickEvent();
        Scene.Question.Ask(left);
    }
}
