using System.Numerics;

namespace Kelto.Ui.Canvas;

/// <summary>Places children in cells of one size, row after row.</summary>
public sealed class CanvasGrid : CanvasArranger
{
    public Vector2 CellSize { get; set; } = new(100, 100);

    public Vector2 Gap { get; set; }

    public Margins Margins { get; set; }

    /// <summary>Cells in a row; 0 takes as many as fit.</summary>
    public int Columns { get; set; }

    public override Vector2 ContentSize
    {
        get
        {
            int count = Members.Count();
            int columns = Math.Min(ColumnCount, Math.Max(count, 1));
            int rows = (count + columns - 1) / columns;
            return Extent(columns, rows) + Margins.Sum;
        }
    }

    private int ColumnCount => Columns > 0
        ? Columns
        : Math.Max(1, (int)((Rect.Size.X - Margins.Sum.X + Gap.X + 0.001f) / MathF.Max(1, CellSize.X + Gap.X)));

    protected override void Arrange()
    {
        int columns = ColumnCount;
        int index = 0;
        foreach (CanvasRect child in Members.ToArray())
        {
            var cell = new Vector2(index % columns, index / columns);
            Put(child, Margins.Start + (cell * (CellSize + Gap)), CellSize);
            index++;
        }
    }

    private Vector2 Extent(int columns, int rows) =>
        (new Vector2(columns, rows) * CellSize) + (new Vector2(Math.Max(0, columns - 1), Math.Max(0, rows - 1)) * Gap);
}
