/*
 * Fills equal cells from left to right, then downwards; measuring and placing both take their
 * columns from CountColumns.
 */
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

    public override Vector2 ContentSize(float width)
    {
        int count = Members.Length;
        int columns = Math.Clamp(CountColumns(float.IsInfinity(width) ? Rect.Width : width), 1, Math.Max(count, 1));
        // The division rounds up: 7 children in 3 columns need (7 + 2) / 3 = 3 rows.
        var cells = new Vector2(columns, (count + columns - 1) / columns);
        return (cells * (CellSize + Gap)) - (count > 0 ? Gap : Vector2.Zero) + Margins.Sum;
    }

    protected override void Arrange()
    {
        CanvasRect[] members = Members;
        int columns = CountColumns(Rect.Width);
        for (int i = 0; i < members.Length; i++)
        {
            Put(members[i], Margins.Start + (new Vector2(i % columns, i / columns) * (CellSize + Gap)), CellSize);
        }
    }

    /// <summary>
    /// One gap is added because the last cell has none after it: 320 wide, cells of 100 and gap 10
    /// give 330 / 110 = 3. The 0.001 guards against rounding down.
    /// </summary>
    private int CountColumns(float width) => Columns > 0
        ? Columns
        : Math.Max(1, (int)((width - Margins.Sum.X + Gap.X + 0.001f) / MathF.Max(1, CellSize.X + Gap.X)));
}
