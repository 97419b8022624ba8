/*
 * Moves the view's node by a two-finger drag and hands the whole drag over as one camera record.
 * start_pan keeps the camera text, each pan step shifts the node and reports the move through
 * BeginMove, and end_pan passes the kept and the current text to RecordCamera and ends the move.
 * BeginMove also gets a timer name and access to the last step's way; resetStartAndEndCheck clears
 * both on Reset and Exit.
 */
using System.Numerics;

namespace Kelto.Module;

/// <summary>Shifts the view so that the point under the fingers follows them.</summary>
public class PanFunction(BaseModelView mv, FunctionID fid, bool defaultEventActive)
    : GestureFunction(mv, fid, defaultEventActive)
{
    private string oldCamera = "";
    private Vector3 checkValue0;

    public float MoveSpeed { get; set; } = 0.0012f;

    /// <summary>The camera record of the last undo or redo.</summary>
    public RecordCameraChange? record { get; private set; }

    /// <summary>Beside the model a larger view moves faster, by this much for each unit of its scale.</summary>
    protected virtual float SpeedBesideModel => 0.05f;

    /// <summary>
    /// The three queues get this name both to add and to remove a handler, so it must stay the same
    /// between the two.
    /// </summary>
    private string HandlerName => "PAN" + IndexNo;

    private string EndTimer => "panEndCheck" + IndexNo;

    public override void Init()
    {
        WriteLog("Zoom function init.");
        base.Init();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.UnDo or SceneMessageCMD.ReDo:
                record = ApplyRecord(cmd, para);
                break;
            case SceneMessageCMD.Reset:
                resetStartAndEndCheck();
                break;
        }
    }

    public override void Exit()
    {
        EventRegister(false, false);
        resetStartAndEndCheck();
        base.Exit();
    }

    public void start_pan(Vector3 loc, Vector3 loc1) => oldCamera = ModelView.GetCameraParam();

    public void end_pan(Vector3 loc, Vector3 loc1)
    {
        // Needs start_pan to have run for this drag, because oldCamera is the state that the
        // record starts from.
        RecordCamera(oldCamera, ModelView.GetCameraParam());
        EndMove();
    }

    /// <summary>One step, from the fingers' middle before to that of now.</summary>
    public void pan(Vector3 oldMovePosition, Vector3 newMovePosition)
    {
        if (Node is not { } node || ModelView.LookingCamera is not { } camera)
        {
            return;
        }

        Vector3? old = HitUnder(oldMovePosition);
        // When the fingers slide off the model, the point under their former place serves instead,
        // so hit is null only if both places miss.
        Vector3? hit = HitUnder(newMovePosition) ?? old;
        Vector3 way = ModelMoves.Way(camera, oldMovePosition, newMovePosition, hit ?? node.Position);
        // Beside the model the way is stretched: at a scale of 2 the factor is 1 + 2 * 0.05 = 1.1,
        // at 10 it is 1.5. With a hit it stays as it is, or the point would run ahead of the
        // fingers.
        node.Position += hit is null ? way * (1 + (node.LocalScale.Z * SpeedBesideModel)) : way;
        CheckPanStartAndEnd(way);
    }

    /// <summary>The point of the model under a screen point; zero beside the model.</summary>
    public Vector3 FindRaycastHitPoint(Vector3 screenPos) => HitUnder(screenPos) ?? default;

    public void CheckPanStartAndEnd(Vector3 checkValue)
    {
        checkValue0 = checkValue;
        BeginMove(EndTimer, () => checkValue0);
    }

    public void resetStartAndEndCheck()
    {
        // Clears the move directly instead of through EndMove, and cancels the timer so that it
        // does not go on checking a move that was dropped.
        isStartTwofingerMove = false;
        checkValue0 = default;
        Timers.cancelCycletimeTimer(EndTimer);
    }

    protected virtual void WriteLog(string text) => kelto_log.kelto_write_log(text);

    protected override void AddHandlers()
    {
        Input.twofingerDownEventQueue.addController(HandlerName, start_pan, WINDOWS_MODE.FULLSCREEN, ModelView);
        Input.twofingerUpEventQueue.addController(HandlerName, end_pan, WINDOWS_MODE.FULLSCREEN, ModelView);
        Input.twofingerPanEventQueue.addController(HandlerName, pan, WINDOWS_MODE.FULLSCREEN, ModelView);
        WriteLog("Zoom event regiester.");
    }

    protected override void RemoveHandlers()
    {
        Input.twofingerDownEventQueue.removeController(HandlerName, start_pan);
        Input.twofingerUpEventQueue.removeController(HandlerName, end_pan);
        Input.twofingerPanEventQueue.removeController(HandlerName, pan);
        WriteLog("Zoom event unregiester.");
    }

    private Vector3? HitUnder(Vector3 screenPos) => ModelView.LookingCamera is { } camera
        ? ModelMoves.ModelPoint(ModelMoves.Hits(ModelView, camera, screenPos))
        : null;
}
