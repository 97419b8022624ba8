using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// A function that moves its view by gestures. Its handlers and timers carry the function's number, so that two views
/// of a scene never meet.
/// </summary>
public abstract class GestureFunction(BaseModelView mv, FunctionID fid, bool defaultEventActive)
    : BaseModelFunction(mv, fid, defaultEventActive)
{
    /// <summary>The node that is moved: the view's own.</summary>
    public SceneObject? mMoveObject { get; set; }

    /// <summary>A move is under way, and the view's other functions know.</summary>
    protected bool isStartTwofingerMove { get; set; }

    protected static EventController Input => EventController.Instance;

    protected static TimerQueue Timers => Input.systemTimerQueue;

    protected Place? Node => mMoveObject.Alive()?.Place;

    public override void Init() => mMoveObject ??= ModelView.ModelOperatorHandle?.newSceneObject;

    public override void EventRegister(bool enable, bool changeActive)
    {
        if (changeActive)
        {
            EventActive = enable;
        }

        if (enable && EventActive)
        {
            AddHandlers();
        }
        else
        {
            RemoveHandlers();
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.Close:
                EventRegister(false, true);
                break;
            case SceneMessageCMD.Open:
                EventRegister(true, true);
                break;
            case SceneMessageCMD.ShowPouMian:
                EventRegister(false, false);
                break;
            case SceneMessageCMD.ClosePouMian:
                EventRegister(true, false);
                break;
        }
    }

    protected abstract void AddHandlers();

    protected abstract void RemoveHandlers();

    protected void Tell(SceneMessageCMD command, object? para = null) =>
        SendMessageInModelView(FunctionID.All_Exclude_Myself, command, para);

    /// <summary>Tells the others once that a move has begun.</summary>
    protected bool BeginMove()
    {
        if (isStartTwofingerMove)
        {
            return false;
        }

        isStartTwofingerMove = true;
        Tell(SceneMessageCMD.OneOperaStart);
        return true;
    }

    /// <summary>The same for a move that nobody ends: it is over when its value has rested for a moment.</summary>
    protected void BeginMove<T>(string timer, Func<T> value)
        where T : struct
    {
        if (!BeginMove())
        {
            return;
        }

        T? before = null;
        Timers.registerCycletimeTimer(timer, 0.1f, () =>
        {
            T now = value();
            if (now.Equals(before))
            {
                Timers.cancelCycletimeTimer(timer);
                EndMove();
            }

            before = now;
        });
    }

    protected void EndMove()
    {
        isStartTwofingerMove = false;
        Tell(SceneMessageCMD.OneOperaEventEnd);
    }

    /// <summary>Records a change of the view's pose for undo.</summary>
    protected void RecordCamera(string old, string current) => Tell(
        SceneMessageCMD.RecordOneEvent, new EventRecord(Id, "Camera", new RecordCameraChange(old, current)));

    /// <summary>Puts the pose of an undo record back.</summary>
    protected RecordCameraChange? ApplyRecord(SceneMessageCMD cmd, object? para)
    {
        var record = (para as EventRecord)?.data as RecordCameraChange;
        if (record is not null)
        {
            ModelView.MoveBack(cmd == SceneMessageCMD.UnDo ? record.past : record.current);
        }

        return record;
    }
}
