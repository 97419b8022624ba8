/*
 * Measures its children into lines of cells, then puts each cell in place. Measure decides which
 * child stands on which line and how wide it is, for ContentSize as well as Arrange, so both rest
 * on the same split. In a column each child is a line of its own. Arrange then hands free height
 * to filling children, and PlaceLine goes through each line from left to right.
 */
using System.Numerics;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Canvas;

/// <summary>Places children in a row, down a column, in wrapping lines or in equal columns.</summary>
public sealed class CanvasRow : CanvasArranger
{
    public UiDirection Direction { get; set; }

    public float Gap { get; set; }

    /// <summary>Between lines; none takes the gap.</summary>
    public float? LineGap { get; set; }

    public Margins Margins { get; set; }

    /// <summary>Across the direction: rows centre their children, columns stretch those with a free width.</summary>
    public Alignment? Align { get; set; }

    public UiSpread Spread { get; set; }

    /// <summary>For equal columns.</summary>
    public int Columns { get; set; } = 2;

    public override Vector2 ContentSize(float width)
    {
        // An infinite width stays infinite without the margins, and Measure then goes by the
        // children's own wishes.
        List<Cell[]> lines = Measure(Members, width - Margins.Sum.X);
        float widest = lines.Count == 0 ? 0 : lines.Max(line => line.Sum(cell => cell.Size.X) + (Gap * (line.Length - 1)));
        float height = lines.Sum(LineHeight) + (Between * Math.Max(0, lines.Count - 1));
        return new Vector2(widest, height) + Margins.Sum;
    }

    /// <summary>
    /// In a column the lines are the children themselves, so LineGap does not count there.
    /// </summary>
    private float Between => Direction == UiDirection.Column ? Gap : LineGap ?? Gap;

    protected override void Arrange()
    {
        Vector2 room = Rect.Size - Margins.Sum;
        List<Cell[]> lines = Measure(Members, room.X);
        // Has to come before the free height is counted, or Spread would share out room that
        // filling children are about to take.
        if (Direction == UiDirection.Column)
        {
            FillDown(lines, room.Y);
        }

        float free = room.Y - lines.Sum(LineHeight) - (Between * Math.Max(0, lines.Count - 1));
        (float start, float extra) = Direction == UiDirection.Column ? Spare(free, lines.Count) : (0, 0);
        float y = start;
        foreach (Cell[] line in lines)
        {
            // A row is one line as high as the room, so children can be centred or stretched in
            // it; other lines are as high as their tallest cell.
            float height = Direction == UiDirection.Row ? room.Y : LineHeight(line);
            PlaceLine(line, y, room.X, height);
            y += height + Between + extra;
        }
    }

    private static float LineHeight(Cell[] line) => line.Length == 0 ? 0 : line.Max(cell => cell.Size.Y);

    private static CanvasSizing? SizingOf(Cell cell) => cell.Rect.Object.Get<CanvasSizing>();

    private static float Fraction(Alignment align) => align switch
    {
        Alignment.Middle => 0.5f,
        Alignment.End => 1,
        _ => 0,
    };

    /// <summary>Where the first one begins and what is added between them.</summary>
    private (float Start, float Extra) Spare(float free, int count) => Spread switch
    {
        _ when free <= 0 => (0, 0),
        UiSpread.Middle => (free / 2, 0),
        UiSpread.End => (free, 0),
        UiSpread.Between when count > 1 => (0, free / (count - 1)),
        _ => (0, 0),
    };

    private List<Cell[]> Measure(CanvasRect[] members, float width)
    {
        switch (Direction)
        {
            case UiDirection.Column:
                return [.. members.Select(child => new[] { MeasureInColumn(child, width) })];
            case UiDirection.Grid:
                // At an infinite width each column takes the widest child's wish; otherwise 210
                // with gap 10 and two columns gives 100 each.
                float each = float.IsInfinity(width)
                    ? members.Length == 0 ? 0 : members.Max(CanvasSizing.WidthOf)
                    : (width - (Gap * (Columns - 1))) / Columns;
                return [.. members.Select(child => Cell.Of(child, each)).Chunk(Columns)];
            case UiDirection.Wrap:
                return Wrap([.. members.Select(child => Cell.Of(child, CanvasSizing.WidthOf(child)))], width);
            default:
                return members.Length == 0 ? [] : [MeasureRow(members, width)];
        }
    }

    private Cell MeasureInColumn(CanvasRect child, float width)
    {
        CanvasSizing? own = child.Object.Get<CanvasSizing>();
        // A child without CanvasSizing is not stretched; a free one is only while neither it nor
        // the column names an alignment.
        bool isStretched = !float.IsInfinity(width) && own is not null
            && (own.WidthRule == UiSizing.Fill || (own.WidthRule == UiSizing.Free && (own.AlignSelf ?? Align) is null));
        return Cell.Of(child, isStretched ? width : MathF.Min(CanvasSizing.WidthOf(child), width));
    }

    private Cell[] MeasureRow(CanvasRect[] members, float width)
    {
        // Filling children count as 0 so that they share what the others leave; an infinite width
        // cannot be shared, so there they take their wish.
        float[] widths = [.. members.Select(child => child.Object.Get<CanvasSizing>() is { WidthRule: UiSizing.Fill } && !float.IsInfinity(width) ? 0 : CanvasSizing.WidthOf(child))];
        float free = width - widths.Sum() - (Gap * (members.Length - 1));
        float shares = members.Sum(child => child.Object.Get<CanvasSizing>() is { WidthRule: UiSizing.Fill } own ? own.Share : 0);
        // Width 310 with gap 10, a child of 80 and two filling ones with shares 1 and 2 leaves
        // 210, so these get 70 and 140.
        return
        [
            .. members.Select((child, i) => Cell.Of(
                child,
                !float.IsInfinity(width) && child.Object.Get<CanvasSizing>() is { WidthRule: UiSizing.Fill } own
                    ? MathF.Max(0, free * own.Share / shares)
                    : widths[i])),
        ];
    }

    private List<Cell[]> Wrap(Cell[] cells, float width)
    {
        var lines = new List<Cell[]>();
        int from = 0;
        float taken = 0;
        for (int i = 0; i < cells.Length; i++)
        {
            // The first cell of a line stays however wide it is, or an empty line would come
            // before it. With cells of 50, gap 10 and width 110, two fit (60 + 50) and the third
            // starts a new line (120 + 50). The 0.01 forgives rounding.
            if (i > from && taken + cells[i].Size.X > width + 0.01f)
            {
                lines.Add(cells[from..i]);
                (from, taken) = (i, 0);
            }

            taken += cells[i].Size.X + Gap;
        }

        if (from < cells.Length)
        {
            lines.Add(cells[from..]);
        }

        return lines;
    }

    /// <summary>Gives the free height to those that fill it.</summary>
    private void FillDown(List<Cell[]> lines, float height)
    {
        bool Fills(Cell cell) => SizingOf(cell) is { HeightRule: UiSizing.Fill };
        float shares = lines.Sum(line => Fills(line[0]) ? SizingOf(line[0])!.Share : 0);
        float free = height - lines.Sum(line => Fills(line[0]) ? 0 : line[0].Size.Y) - (Gap * Math.Max(0, lines.Count - 1));
        foreach (Cell[] line in lines.Where(line => Fills(line[0])))
        {
            // Replaced inside the array that the list holds, so Arrange sees the new height.
            line[0] = line[0] with { Size = line[0].Size with { Y = MathF.Max(0, free * SizingOf(line[0])!.Share / shares) } };
        }
    }

    private void PlaceLine(Cell[] line, float y, float width, float height)
    {
        float free = width - line.Sum(cell => cell.Size.X) - (Gap * (line.Length - 1));
        (float x, float extra) = Direction == UiDirection.Column ? (0, 0) : Spare(free, line.Length);
        foreach (Cell cell in line)
        {
            Alignment? align = SizingOf(cell)?.AlignSelf ?? Align;
            Vector2 size = cell.Size;
            // Takes the whole line height, which leaves the alignment below nothing to shift.
            if (Direction != UiDirection.Column && SizingOf(cell) is { HeightRule: UiSizing.Fill })
            {
                size.Y = height;
            }

            Vector2 at = Direction == UiDirection.Column
                ? new Vector2((width - size.X) * Fraction(align ?? Alignment.Start), y)
                : new Vector2(x, y + ((height - size.Y) * Fraction(align ?? Alignment.Middle)));
            // Up to here x and y count from inside the margins.
            Put(cell.Rect, at + Margins.Start, size);
            x += size.X + Gap + extra;
        }
    }

    private readonly record struct Cell(CanvasRect Rect, Vector2 Size)
    {
        /// <summary>
        /// The height is asked for at the width just decided, because content may grow taller when
        /// it is narrower.
        /// </summary>
        public static Cell Of(CanvasRect rect, float width) =>
            new(rect, new Vector2(width, CanvasSizing.HeightOf(rect, width)));
    }
}
