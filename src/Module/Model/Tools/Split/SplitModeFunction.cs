/*
 * Switches a drag mode for model parts on and off by adding and removing handlers on the late
 * frame's one-finger and double-tap queues. Open and close commands go through Switch, which sets
 * IsSplitState, arms or disarms both sets of handlers and then tells the other functions. The flag
 * outlasts Close, so that Open knows whether to arm them again. The drag handlers and the
 * double-tap handler are kept apart, because EventRegister drops only the former and Close itself
 * names only the latter. Undo and redo messages bring a SplitBackEvent, which writes one of its
 * two stored positions to the part.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Lets the user pull parts out of the body with one finger. A double tap puts a part back, and every move can be
/// undone. It listens late in the frame, when it can still keep the touch from turning the model.
/// </summary>
public sealed partial class SplitModeFunction(BaseModelView view, FunctionID fid, bool active)
    : BaseNoUIModelFuction(view, fid, active)
{
    private const float TapSeconds = 0.3f;
    private const float TapPixels = 8;

    private readonly Dictionary<SceneObject, Vector3> PositionDic = [];
    private readonly List<SceneObject> needRecoveryList = [];
    private SceneObject? target;
    private SceneObject? currentSelect;
    private float depth;
    private Vector3 offset;
    private Vector3 lastPosition;
    private Vector3 lastMousePosition;
    private double ClickDownTime;

    /// <summary>The mode is on, also while a scene above has the fingers.</summary>
    public bool IsSplitState { get; private set; }

    private static LateFrameEventController Late => LateFrameEventController.Instance;

    private static TimerQueue Timers => EventController.Instance.systemTimerQueue;

    /// <summary>
    /// Null when the view is of another kind; the selection manager's working mode is then left
    /// alone, while the gestures are still registered.
    /// </summary>
    private AnatomyModelView? _modelView => ModelView as AnatomyModelView;

    private string HoverTimer => "SplitModeDelayColor" + IndexNo;

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.OpenSplitMode or SceneMessageCMD.CloseSplitMode:
                Switch(cmd == SceneMessageCMD.OpenSplitMode);
                break;
            // This doesn't go through Switch, which would send CloseOtherFunction on to the other
            // functions in its turn.
            case SceneMessageCMD.CloseOtherFunction:
                IsSplitState = false;
                SetSplitModeActive(false);
                SetDoubleClickRecoveryActive(false);
                break;
            case SceneMessageCMD.Reset:
                PutAllBack();
                break;
            // The same command also carries steps of selection, which the view handles itself, so
            // a record with other data is passed over here.
            case SceneMessageCMD.UnDo when para is EventRecord { data: SplitBackEvent step }:
                step.Apply(step.LastLocalPosition);
                break;
            case SceneMessageCMD.ReDo when para is EventRecord { data: SplitBackEvent step }:
                step.Apply(step.NewLocalPosition);
                break;
        }
    }

    public override void Open()
    {
        base.Open();
        if (IsSplitState)
        {
            SetSplitModeActive(true);
            SetDoubleClickRecoveryActive(true);
        }
    }

    public override void EventRegister(bool enable, bool changeActive)
    {
        // Only the drag handlers go in the other case. SetSplitModeActive(false) would also send
        // Open to the rotation function and so allow turning again.
        if (enable && EventActive)
        {
            SetSplitModeActive(true);
        }
        else
        {
            RemoveDragHandlers();
        }
    }

    /// <summary>A scene above has its own parts, which these gestures would take.</summary>
    public override void Close()
    {
        base.Close();
        SetDoubleClickRecoveryActive(false);
    }

    private void Switch(bool isOn)
    {
        IsSplitState = isOn;
        SetSplitModeActive(isOn);
        SetDoubleClickRecoveryActive(isOn);
        ModelView.SendMessageInModelView(
            FunctionID.SpliteMode, FunctionID.All_Exclude_Myself, SceneMessageCMD.CloseOtherFunction, null);
        SendMessageInScene(FunctionID.All_Exclude_Myself, SceneMessageCMD.XiaoRenRotation, false);
    }

    private void SetSplitModeActive(bool isOn)
    {
        // Removing first keeps a repeated call with true from adding to an earlier registration.
        // It must also come before MediumMode is set below, because the removal puts the working
        // mode back to its default.
        RemoveDragHandlers();
        if (isOn)
        {
            Late.onefingerDownEventQueue.addController("SplitModeBeginDraw" + IndexNo, SplitModeBeginDraw, WINDOWS_MODE.FULLSCREEN);
            Late.onefingerMoveEventQueue.addController("SplitModeInDrawing" + IndexNo, SplitModeInMoving, WINDOWS_MODE.FULLSCREEN);
            Late.onefingerUpEventQueue.addController("SplitModeEndDraw" + IndexNo, SplitModeEndDraw, WINDOWS_MODE.FULLSCREEN);
            _modelView?.SelectManager.SetModelInformationWorkingMode(ModelInformationWorkingMode.MediumMode);
        }

        AllowTurning(!isOn);
    }

    private void RemoveDragHandlers()
    {
        // A move under way is ended before the handlers go, since SplitModeEndDraw would no longer
        // be called when the finger lifts.
        FinishMove();
        Late.onefingerDownEventQueue.removeController("SplitModeBeginDraw" + IndexNo, SplitModeBeginDraw);
        Late.onefingerMoveEventQueue.removeController("SplitModeInDrawing" + IndexNo, SplitModeInMoving);
        Late.onefingerUpEventQueue.removeController("SplitModeEndDraw" + IndexNo, SplitModeEndDraw);
        _modelView?.SelectManager.SetModelInformationWorkingMode();
    }

    private void SetDoubleClickRecoveryActive(bool isOn)
    {
        // As with the drag handlers, the old registration goes first, so that Switch and Open can
        // both arm this one. It is bound to the model window, whereas the drags are taken full
        // screen.
        Late.douleClickEventQueue.removeController("CHAIFEN" + IndexNo, PutBackTapped);
        if (isOn)
        {
            Late.douleClickEventQueue.addController("CHAIFEN" + IndexNo, PutBackTapped, WINDOWS_MODE.IN_MODEL_WIN);
        }
    }

    private void AllowTurning(bool isAllowed) =>
        SendMessageInModelView(FunctionID.Rotation, isAllowed ? SceneMessageCMD.Open : SceneMessageCMD.Close, null);

    /// <summary>What one move changed.</summary>
    internal sealed record SplitBackEvent(SceneObject TargetSceneObject, Vector3 LastLocalPosition, Vector3 NewLocalPosition)
    {
        /// <summary>
        /// Serves both directions: undo passes the position before the move and redo the one after
        /// it. The position is absolute, so applying the same step twice changes nothing more.
        /// </summary>
        public void Apply(Vector3 position)
        {
            // The part may be gone by the time its step is undone; the step then does nothing.
            if (TargetSceneObject.Alive() is { } moved)
            {
                moved.Place.LocalPosition = position;
            }
        }
    }
}
