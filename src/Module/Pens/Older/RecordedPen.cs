using System.Numerics;

namespace Kelto.Module;

/// <summary>Writes the finger's way down in the record that is being made, if any.</summary>
internal sealed class RecordedPen(IPen pen, ActionType begin, ActionType move, ActionType end) : IFollowsFinger
{
    public void BeginDraw(Vector3 position)
    {
        Record(begin, position);
        pen.BeginDraw(position);
    }

    public void InDrawing(Vector3 position, Vector3 delta)
    {
        Record(move, position, delta);
        pen.InDrawing(position, delta);
    }

    public void EndDraw(Vector3 position)
    {
        Record(end, position);
        pen.EndDraw(position);
    }

    private static void Record(ActionType type, Vector3 at, Vector3? delta = null) => RecordPanelController.Record(() => new RecordItem
    {
        type = type, pos = Text(at), deltaPos = delta is { } way ? Text(way) : null,
    });

    private static string Text(Vector3 point) => PublicTools.Vector32Str(point.X, point.Y, point.Z, "f6");
}
