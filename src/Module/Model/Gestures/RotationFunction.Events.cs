/*
 * Connects the rotation to the input queues, to the messages of other functions and to the
 * turntable's timer. AddHandlers and RemoveHandlers deal with the drag, the pick and the double
 * tap, where Type and isAR decide what is added. ReceiveMessage turns messages into a new centre,
 * work type, mode or spin. While handlers are registered, Type should change through
 * ChangeWorkType, which unregisters under the old type and registers under the new one.
 */
using System.Numerics;

namespace Kelto.Module;

/// <summary>Handlers and messages.</summary>
public partial class RotationFunction
{
    private string DragName => "RORATION" + IndexNo;

    private string PickName => "SelectRotationCenter" + IndexNo;

    private string SpinTimer => "XiaoRenRot" + IndexNo;

    public void OpenOrCloseDoubleClickEvent(bool isOpen)
    {
        // The type guards the removal too: if it changed to one without a double tap while the
        // handler was registered, closing would return here and leave the handler in the queue.
        if (!FocusesOnDoubleTap)
        {
            return;
        }

        if (isOpen)
        {
            Input.douleClickEventQueue.addController(PickName, DoubleClick, WINDOWS_MODE.FULLSCREEN, ModelView);
        }
        else
        {
            Input.douleClickEventQueue.removeController(PickName, DoubleClick);
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.ChangeRotationCenter:
                ChooseCentre(para);
                break;
            case SceneMessageCMD.MoveModelsToCenter:
                MoveModelsToCenter(para as List<string>);
                break;
            case SceneMessageCMD.UnDo or SceneMessageCMD.ReDo:
                record = ApplyRecord(cmd, para);
                break;
            case SceneMessageCMD.Reset:
                Reset();
                break;
            case SceneMessageCMD.OpenSplitMode:
                ChangeWorkType(() => Type = RotationType.WithOutDoubleClickAndClickFoucs);
                break;
            case SceneMessageCMD.CloseSplitMode:
                ChangeWorkType(SetWorkType);
                break;
            case SceneMessageCMD.IsOpenAR when para is bool isOpen:
                // Kept so that a later AddHandlers, for example after a change of split mode, does
                // not bring the double tap back while AR is open.
                isAR = isOpen;
                OpenOrCloseDoubleClickEvent(!isOpen);
                break;
            case SceneMessageCMD.OpenDoubleClickEventProcess when para is bool isOpen:
                OpenOrCloseDoubleClickEvent(isOpen);
                break;
            case SceneMessageCMD.SetRotationMode:
                // TryParse accepts any number that fits, so IsDefined is needed: "1" gives
                // ChoosedModeRot, while "7" parses but is not defined and leaves Mode as it was. A
                // null becomes empty text, fails to parse and also changes nothing.
                Mode = Enum.TryParse($"{para}", out RotationEventMode mode) && Enum.IsDefined(mode) ? mode : Mode;
                break;
            case SceneMessageCMD.XiaoRenRotation when para is bool isSpinning:
                Spin(isSpinning);
                break;
            case SceneMessageCMD.AcuPracticeTouchRotate when para is Vector2 drag && Node is { } node:
                // This path does not pass through start_rotation, so the middle is found anew for
                // each message. At the default speed a drag of (10, 4) turns with 5 and 4 at a
                // speed of 0.25.
                FindMiddle();
                RotateAround(node, rotateBlankCenterLocal, drag.X * 0.5f, drag.Y, RotationSpeed * 0.5f);
                break;
        }
    }

    public override void Exit()
    {
        // Removed directly, because OpenOrCloseDoubleClickEvent does nothing under a type without
        // a double tap.
        Input.douleClickEventQueue.removeController(PickName, DoubleClick);
        Timers.cancelCycletimeTimer(SpinTimer);
        base.Exit();
    }

    protected override void AddHandlers()
    {
        Input.onefingerDownEventQueue.addController(DragName, start_rotation, WINDOWS_MODE.FULLSCREEN, ModelView);
        Input.onefingerUpEventQueue.addController(DragName, end_rotation, WINDOWS_MODE.FULLSCREEN, ModelView);
        Input.onefingerMoveEventQueue.addController(DragName, rotation, WINDOWS_MODE.FULLSCREEN, ModelView);
        if (PicksCentre)
        {
            Input.onefingerDownEventQueue.addController(
                PickName, SelectRotationCenter, WINDOWS_MODE.FULLSCREEN, ModelView);
        }

        if (!isAR)
        {
            OpenOrCloseDoubleClickEvent(true);
        }

        kelto_log.kelto_write_log("Rotation event regiester.");
    }

    protected override void RemoveHandlers()
    {
        Input.onefingerDownEventQueue.removeController(DragName, start_rotation);
        Input.onefingerUpEventQueue.removeController(DragName, end_rotation);
        Input.onefingerMoveEventQueue.removeController(DragName, rotation);
        // Unlike the double tap, the pick is removed whatever the type is.
        Input.onefingerDownEventQueue.removeController(PickName, SelectRotationCenter);
        OpenOrCloseDoubleClickEvent(false);
        kelto_log.kelto_write_log("Rotation event unregiester.");
    }

    private void ChooseCentre(object? centre)
    {
        switch (centre)
        {
            case Model part:
                IsSetChangeRotateCenter = false;
                SetChangeRotateCenter(part);
                break;
            case Engine.SceneObject thing:
                // Must come before the call, which reads this flag and would otherwise clear the
                // centre instead of setting it.
                IsSetChangeRotateCenter = true;
                SetChangeRotateCenterByObj(thing);
                break;
            default:
                IsSetChangeRotateCenter = false;
                SetChangeRotateCenterByObj(null);
                break;
        }
    }

    private void ChangeWorkType(Action change)
    {
        EventRegister(false, false);
        change();
        EventRegister(true, false);
    }

    private void Spin(bool isOn)
    {
        if (isOn)
        {
            Timers.registerCycletimeTimer(SpinTimer, 0.002f, XiaoRenRot);
        }
        else
        {
            Timers.cancelCycletimeTimer(SpinTimer);
        }
    }
}
