/*
 * Other functions report their steps by message; ReceiveMessage lets Keep put them on one of two
 * stacks, and index says which stack undo, redo and the buttons work on. Undo and Redo move that
 * stack's cursor and hand the record to SendBack, which addresses the function named by the
 * record's id. After most changes RefreshButtons shows what is possible now, on its own panel or
 * by a message to the others.
 */
namespace Kelto.Module;

/// <summary>
/// Keeps the steps made in a model view and sends each back to its owner when it is undone or redone.
/// Steps on the model and strokes of the screen pen have a stack each; the last activity chooses.
/// </summary>
public sealed class RecordFunction(BaseModelView view, FunctionID fid, bool uiInOtherPlace, bool active)
    : BaseModelFunction(view, fid, active)
{
    /// <summary>A step whose kind begins so goes together with the one made after it.</summary>
    public const string AutoExecuteFlag = "TempRecord-";

    /// <summary>
    /// These two are places in recordManager, so the list must keep a stack at each.
    /// </summary>
    public const int ModelRecord = 0;
    public const int Pen2DRecord = 1;
    private const string PenStroke = "2DPen";

    private UIGcomponentAgent? CurrentGcomponent;

    /// <summary>The buttons belong to other functions, which are told what to show.</summary>
    public bool UiInOtherPlace { get; } = uiInOtherPlace;

    public List<EventUndoPool> recordManager { get; } = [new(), new()];

    public int index { get; private set; }

    private EventUndoPool Current => recordManager[index];

    /// <summary>The pens' panel brings one too. A second one would take every step back twice.</summary>
    private bool IsSpare => ModelView.Functions.Find(function => function is RecordFunction) != this;

    public override void UiInstance(bool isHorizontal)
    {
        if (!UiInOtherPlace)
        {
            CurrentGcomponent = UiManager.CreateGcomponentAgent(
                this, "Record", "RecordPanelV", true, UIDisplayArea.Null, 20, AnchorPoint.Null);
            CurrentGcomponent.AddEvent("undoBtn", PanelEventType.Onclick, Undo);
            CurrentGcomponent.AddEvent("redoBtn", PanelEventType.Onclick, Redo);
        }
    }

    /// <summary>
    /// The stacks don't depend on the form of the screen; only the buttons have to be set again.
    /// </summary>
    public override Action? PrepareNewForm() => RefreshButtons;

    /// <summary>
    /// Left empty so that the steps outlast the panel; Exit clears them.
    /// </summary>
    public override void UiDispose()
    {
    }

    public override void Exit()
    {
        base.Exit();
        recordManager.ForEach(stack => stack.ClearRecord());
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (IsSpare)
        {
            return;
        }

        switch (cmd)
        {
            case SceneMessageCMD.ClearUndoEventNextPart:
                Current.ClearTheNextPart();
                return;
            case SceneMessageCMD.CancelPreSelelct:
                CancelTentativeStep();
                return;
            case SceneMessageCMD.ExecuteUndoCmd:
                // Undo and Redo refresh the buttons themselves, hence the return.
                Undo();
                return;
            case SceneMessageCMD.ExecuteRedoCmd:
                Redo();
                return;
            case SceneMessageCMD.OpenTeach:
                index = Pen2DRecord;
                break;
            case SceneMessageCMD.CloseTeach:
                index = ModelRecord;
                break;
            case SceneMessageCMD.ClearPenHandwriting:
                // The index has to change first, because Current reads it; otherwise the model's
                // steps could be cleared.
                index = Pen2DRecord;
                Current.Reset();
                break;
            // With any other para this case doesn't match, and the message ends in default without
            // effect.
            case SceneMessageCMD.RecordOneEvent when para is EventRecord record:
                Keep(record);
                break;
            case SceneMessageCMD.Reset:
                recordManager.ForEach(stack => stack.Reset());
                break;
            default:
                return;
        }

        RefreshButtons();
    }

    private void Keep(EventRecord record)
    {
        // A TeachPen record of another type than a stroke is dropped and leaves the index as it
        // is.
        if (record.id != FunctionID.TeachPen)
        {
            index = ModelRecord;
            Current.RecordOneEvent(record);
        }
        else if (record.type == PenStroke)
        {
            index = Pen2DRecord;
            // The stroke is recorded before the message goes out, and the pen gets the undone
            // strokes that this removed. With A, B, C made and two undone, a new D leaves A, D on
            // the stack and sends C, B.
            SendMessageInModelView(
                FunctionID.TeachPen, SceneMessageCMD.Clear2DPenHandwriting, Current.RecordOneEvent(record));
        }
    }

    private void Undo()
    {
        if (Current.UnDo() is { } record)
        {
            SendBack(SceneMessageCMD.UnDo, record);
            /// <summary>
            /// The flagged step lies below its partner. With T flagged and S after it, undoing S
            /// moves the cursor from 2 to 1, finds T next and takes it back too, down to 0. One
            /// further step at most goes along.
            /// </summary>
            if (IsTemporary(Current.NextUndo()))
            {
                SendBack(SceneMessageCMD.UnDo, Current.UnDo()!);
            }
        }

        RefreshButtons();
    }

    private void Redo()
    {
        if (Current.ReDo() is { } record)
        {
            SendBack(SceneMessageCMD.ReDo, record);
            /// <summary>
            /// Going forward the flagged step comes first, so the record itself is tested here and
            /// not its neighbour: T, then S. If nothing follows T, it is redone alone.
            /// </summary>
            if (IsTemporary(record) && Current.ReDo() is { } following)
            {
                SendBack(SceneMessageCMD.ReDo, following);
            }
        }

        RefreshButtons();
    }

    /// <summary>A step that was only tried is taken back and can't be redone.</summary>
    private void CancelTentativeStep()
    {
        if (Current.UnDo() is { } record)
        {
            SendBack(SceneMessageCMD.UnDo, record);
            /// <summary>
            /// The cursor already stands below the step, so this removes it together with any steps
            /// undone earlier.
            /// </summary>
            Current.ClearTheNextPart();
        }
    }

    private static bool IsTemporary(EventRecord? record) =>
        record?.type.StartsWith(AutoExecuteFlag, StringComparison.Ordinal) ?? false;

    /// <summary>
    /// The owner receives a new record built from the id, type and data, not the one on the stack.
    /// </summary>
    private void SendBack(SceneMessageCMD command, EventRecord record) => ModelView.Replay(
        record, () => SendMessageInModelView(record.id, command, new EventRecord(record.id, record.type, record.data)));

    private void RefreshButtons()
    {
        if (UiInOtherPlace)
        {
            int state = PublicTools.UndoRedoValue(Current.CanUndo, Current.CanRedo);
            SendMessageInModelView(FunctionID.All_Exclude_Myself, SceneMessageCMD.UpdateUndoRedoUI, state);
            return;
        }

        CurrentGcomponent?.TargetPanel.Show("undoBtn", Current.CanUndo);
        CurrentGcomponent?.TargetPanel.Show("redoBtn", Current.CanRedo);
    }
}
