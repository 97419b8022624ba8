/*
 * Runs the cursor's panel for a model view and turns scene messages into showing, hiding and
 * layering it. UiInstance creates the panel first; WaitForUIInstanceAndDataLoad then hands it the
 * view and the starting side. After that ReceiveMessage drives it, and each call on the panel is
 * skipped while there is none.
 */
namespace Kelto.Module;

/// <summary>
/// A handle that points where the finger would hide what it points at: what lies under its tip lights up, and letting
/// go picks it.
/// </summary>
public sealed class CursorModeFunction(BaseModelView view, FunctionID fid, bool defaultEventActive)
    : BaseModelFunction(view, fid, defaultEventActive)
{
    /// <summary>
    /// Kept beyond construction because a reset returns the panel to this visibility.
    /// </summary>
    private readonly bool defaultEventActive = defaultEventActive;
    private UIPanelProxy? currentUiPanelProxy;

    /// <summary>Questions stand in the middle of the screen, where the handle would hide what they ask for.</summary>
    public bool IsAtEdge { get; init; }

    public override void UiInstance(bool isHorizontal) => currentUiPanelProxy =
        UiManager.CreateUComponentAgent<CursorModePanel>(this, null, defaultEventActive, UIDisplayArea.Null);

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        // Another kind of view gives the panel no data, so its handle isn't tied to a view from
        // here.
        if (ModelView is AnatomyModelView anatomy)
        {
            currentUiPanelProxy?.UniversalPanel?.InitData((anatomy, IsAtEdge));
        }
    }

    public override void UiDisplay(bool visible)
    {
        if (visible)
        {
            currentUiPanelProxy?.Show(true, false, true, false);
        }
        else
        {
            currentUiPanelProxy?.Hide(true, false, false);
        }
    }

    /// <summary>
    /// A panel made for a new form knows nothing of the view yet, so the same hand-over runs again.
    /// </summary>
    public override Action? PrepareNewForm() => WaitForUIInstanceAndDataLoad;

    public override void UiDispose()
    {
    }

    public override void EventRegister(bool enable, bool changeActive)
    {
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.Reset:
                UiDisplay(defaultEventActive);
                break;
            case SceneMessageCMD.CloseOtherFunction:
                UiDisplay(false);
                break;
            // Both commands share the steps below: opening shows the panel, closing hides it, and
            // the other functions are told to close either way.
            case SceneMessageCMD.OpenCursorMode or SceneMessageCMD.CloseCursorMode:
                UiDisplay(cmd == SceneMessageCMD.OpenCursorMode);
                // The sender is left out because this same command, received here, would hide the
                // panel that was just shown.
                ModelView.SendMessageInModelView(
                    FunctionID.CursorMode, FunctionID.All_Exclude_Myself, SceneMessageCMD.CloseOtherFunction, null);
                SendMessageInScene(FunctionID.All_Exclude_Myself, SceneMessageCMD.XiaoRenRotation, false);
                break;
            case SceneMessageCMD.SetCameraOcclusion:
                currentUiPanelProxy?.GoBehindPages();
                break;
            case SceneMessageCMD.RestoreCameraOcclusion:
                currentUiPanelProxy?.ComeBeforePages();
                break;
        }
    }
}
