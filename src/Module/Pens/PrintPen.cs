using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Lines on the screen that stay until they are cleared; each is a step that can be undone.</summary>
/// <param name="hand">Holds the pen.</param>
/// <param name="drawn">Hears of each stroke that can be undone.</param>
internal sealed class PrintPen(IPenHand hand, Action<Line> drawn) : IPen
{
    private readonly List<SceneObject> allLines = [];
    private readonly HashSet<SceneObject> undone = [];
    private Line? line;

    public void BeginDraw(Vector3 position)
    {
        var stroke = new SceneObject("PrintLine", hand.Paper) { Layer = hand.Paper.Layer };
        allLines.Add(stroke);
        line = stroke.Add<Line>();
        line.StartColour = line.EndColour = hand.CurrentColour;
        line.StartWidth = line.EndWidth = hand.LineWidth;
    }

    public void InDrawing(Vector3 position, Vector3 delta) =>
        line?.SetPoint(line.PointCount, hand.InFront(position));

    /// <summary>A stroke that ends where it began is no step.</summary>
    public void EndDraw(Vector3 position)
    {
        if (line is { PointCount: > 1 } stroke)
        {
            Vector3 way = stroke.GetPoint(stroke.PointCount - 1) - stroke.GetPoint(0);
            if (way.X != 0 || way.Y != 0)
            {
                drawn(stroke);
            }
        }

        line = null;
    }

    /// <summary>Takes a stroke back, or brings it again.</summary>
    public void Show(EventRecord record, bool isShown)
    {
        if (record is { type: "2DPen", data: Line stroke } && stroke.Alive() is not null)
        {
            stroke.Object.IsOn = isShown;
            _ = isShown ? undone.Remove(stroke.Object) : undone.Add(stroke.Object);
        }
    }

    /// <summary>Undone strokes that can't come back any more.</summary>
    public void Forget(List<EventRecord> records)
    {
        foreach (Line stroke in records.Select(record => record.data).OfType<Line>().Where(stroke => stroke.Alive() is not null))
        {
            allLines.Remove(stroke.Object);
            undone.Remove(stroke.Object);
            stroke.Object.Destroy();
        }
    }

    /// <summary>What was taken back stays away.</summary>
    public void SetVisible(bool isVisible) =>
        allLines.FindAll(stroke => stroke.Alive() is not null).ForEach(stroke => stroke.IsOn = isVisible && !undone.Contains(stroke));

    public void Clear()
    {
        allLines.ForEach(stroke => stroke.Alive()?.Destroy());
        allLines.Clear();
        undone.Clear();
    }
}
