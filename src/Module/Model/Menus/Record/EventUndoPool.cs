namespace Kelto.Module;

/// <summary>Steps in the order they were made, and how many of them are in effect.</summary>
public class EventUndoPool
{
    public List<EventRecord> TwoWayEventStack { get; } = [];

    public int CurrentCursor { get; private set; }

    public bool CanUndo => CurrentCursor > 0;

    public bool CanRedo => CurrentCursor < TwoWayEventStack.Count;

    /// <summary>Ends the branch of undone steps; these come back, the newest first.</summary>
    public virtual List<EventRecord> RecordOneEvent(EventRecord record)
    {
        List<EventRecord> discarded = [.. TwoWayEventStack.Skip(CurrentCursor).Reverse()];
        ClearTheNextPart();
        TwoWayEventStack.Add(record);
        CurrentCursor = TwoWayEventStack.Count;
        return discarded;
    }

    public virtual void ClearRecord()
    {
        TwoWayEventStack.Clear();
        CurrentCursor = 0;
    }

    public EventRecord? UnDo() => CanUndo ? TwoWayEventStack[--CurrentCursor] : null;

    public EventRecord? ReDo() => CanRedo ? TwoWayEventStack[CurrentCursor++] : null;

    /// <summary>What the next undo would give.</summary>
    public EventRecord? NextUndo() => CanUndo ? TwoWayEventStack[CurrentCursor - 1] : null;

    public void ClearTheNextPart() => TwoWayEventStack.RemoveRange(CurrentCursor, TwoWayEventStack.Count - CurrentCursor);

    public void Reset() => ClearRecord();
}
