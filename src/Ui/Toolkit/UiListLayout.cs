using System.Numerics;
using SkiaSharp;

namespace Kelto.Ui.Toolkit;

public enum UiListLayout
{
    /// <summary>One row below the other.</summary>
    Column,

    /// <summary>One item beside the other.</summary>
    Row,

    /// <summary>Side by side, going on in the next line; with a column count in columns of equal width.</summary>
    Across,

    /// <summary>One below the other, going on in the next column.</summary>
    Down,

    /// <summary>Like across, but whole pages side by side.</summary>
    Pages,
}

/// <summary>Where the rows of a list lie.</summary>
public partial class UiList
{
    private int holds;
    private bool isArranging;
    private Vector2 content;
    private float lowered;

    public UiListLayout Layout { get; set; }

    /// <summary>Between lines.</summary>
    public float LineGap { get; set; }

    /// <summary>Between the items of a line.</summary>
    public float ColumnGap { get; set; }

    /// <summary>0 for as many as fit.</summary>
    public int ColumnCount { get; set; }

    public int LineCount { get; set; }

    public float MarginLeft { get; set; }

    public float MarginTop { get; set; }

    public float MarginRight { get; set; }

    public float MarginBottom { get; set; }

    /// <summary>Where the items lie when they leave room beside them.</summary>
    public Alignment ItemAlign { get; set; }

    /// <summary>Where they lie when they leave room below them.</summary>
    public Alignment ItemAlignDown { get; set; }

    /// <summary>Invisible rows take no room.</summary>
    public bool FoldsInvisible { get; set; } = true;

    /// <summary>True for lists that move down, false for those that move sideways.</summary>
    internal bool IsDownward => Layout is UiListLayout.Column or UiListLayout.Across;

    internal float InnerWidth => Math.Max(0, Width - MarginLeft - MarginRight);

    /// <summary>
    /// A row that scrolls sideways runs to the window's edge. In a column there is none, so it ends with the content
    /// above and below it.
    /// </summary>
    private protected override SKRect SeenArea() =>
        Layout == UiListLayout.Row && StandsInColumn() ? new SKRect(MarginLeft, 0, Width - MarginRight, Height) : base.SeenArea();

    /// <summary>Makes the list as long as its first rows, or all of them.</summary>
    public void ResizeToFit(int itemCount = int.MaxValue, float minimum = 0)
    {
        Place();
        float end = 0;
        foreach (UiObject row in Children.Take(itemCount))
        {
            end = Math.Max(end, IsDownward ? row.Y - lowered + row.Height + MarginBottom : row.X + row.Width + MarginRight);
        }

        end = Math.Max(end, minimum);
        SetSize(IsDownward ? Width : end, IsDownward ? end : Height);
    }

    /// <summary>Makes the list as high as its rows, at most so high; with more of them it scrolls.</summary>
    public void FitHeight(float most)
    {
        Height = most; // rows of a virtual list are measured while they are in view
        Height = Math.Min(most, IsVirtual ? VirtualSize().Y : content.Y);
    }

    /// <summary>Places all rows now; the list does it by itself after each change.</summary>
    public void EnsureBoundsCorrect() => Place();

    internal override float NaturalWidth() => WidthRule == UiSizing.Fit && !IsDownward ? content.X : Width;

    internal override float NaturalHeight() => HeightRule == UiSizing.Fixed || IsScrolling ? Height : content.Y;

    internal override void MemberChanged()
    {
        if (!isArranging)
        {
            Place();
        }
    }

    protected override void ChildrenChanged()
    {
        Place();
        Invalidate();
    }

    protected override void SizeChanged(float oldWidth, float oldHeight)
    {
        if (IsVirtual)
        {
            FitView();
        }
        else
        {
            Place();
        }

        base.SizeChanged(oldWidth, oldHeight);
    }

    /// <summary>Rows keep their places until the release: many changes cost one layout.</summary>
    private protected void Hold() => holds++;

    private protected void Release()
    {
        holds--;
        Place();
    }

    private void Place()
    {
        if (holds > 0 || isArranging || IsVirtual)
        {
            return;
        }

        isArranging = true;
        List<UiObject> shown = [.. Children.Where(row => row.IsSeen || !FoldsInvisible)];
        content = Layout switch
        {
            UiListLayout.Column => PlaceColumn(shown),
            UiListLayout.Row => PlaceRow(shown),
            UiListLayout.Down => PlaceDown(shown),
            UiListLayout.Pages => PlacePages(shown),
            _ => PlaceAcross(shown),
        };
        Lower(shown);
        UiFlow.MarkFirst(shown);
        isArranging = false;
        SetSize(
            WidthRule == UiSizing.Fit && !IsDownward ? content.X : Width, IsHeightOwn && !IsScrolling ? content.Y : Height);

        if (ScrollPane is { } pane)
        {
            pane.VirtualSize ??= () => content;
            pane.ViewChanged();
        }
    }

    private float Aside(float free) => Part(ItemAlign, free);

    private static float Part(Alignment align, float free) => align switch
    {
        Alignment.Middle => MathF.Round(Math.Max(0, free) / 2),
        Alignment.End => Math.Max(0, free),
        _ => 0,
    };

    private void Lower(List<UiObject> shown)
    {
        lowered = IsHeightOwn ? 0 : Part(ItemAlignDown, Height - content.Y);
        if (lowered > 0)
        {
            shown.ForEach(row => row.Y += lowered);
        }
    }

    private Vector2 PlaceColumn(List<UiObject> shown)
    {
        float y = MarginTop;
        foreach (UiObject row in shown)
        {
            Stretch(row, InnerWidth);
            row.SetPosition(MarginLeft + Aside(InnerWidth - row.Width), y);
            y += row.Height + LineGap;
        }

        return new Vector2(Width, Math.Max(0, y - (shown.Count > 0 ? LineGap : 0)) + MarginBottom);
    }

    private Vector2 PlaceRow(List<UiObject> shown)
    {
        ShareWidth(shown);
        float x = MarginLeft + Aside(InnerWidth - shown.Sum(item => item.Width) - (ColumnGap * (shown.Count - 1)));
        float tallest = 0;
        foreach (UiObject item in shown)
        {
            item.SetPosition(x, MarginTop);
            x += item.Width + ColumnGap;
            tallest = Math.Max(tallest, item.Height);
        }

        return new Vector2(x - (shown.Count > 0 ? ColumnGap : 0) + MarginRight, MarginTop + tallest + MarginBottom);
    }

    /// <summary>Items that fill the row, such as the tabs of a bar, share what the others leave.</summary>
    private void ShareWidth(List<UiObject> shown)
    {
        int count = shown.Count(static item => item.WidthRule == UiSizing.Fill);
        float free = InnerWidth - (ColumnGap * (shown.Count - 1)) - shown.Sum(static item => item.WidthRule == UiSizing.Fill ? 0 : item.Width);
        foreach (UiObject item in shown)
        {
            if (item.WidthRule == UiSizing.Fill)
            {
                item.GiveWidth(free / count, true);
            }
        }
    }

    private Vector2 PlaceAcross(List<UiObject> shown)
    {
        float y = MarginTop;
        foreach (List<UiObject> line in Lines(shown))
        {
            float x = MarginLeft + Aside(InnerWidth - line.Sum(item => item.Width) - (ColumnGap * (line.Count - 1)));
            foreach (UiObject item in line)
            {
                item.SetPosition(MathF.Round(x), y);
                x += (ColumnCount > 0 ? Math.Max(item.Width, Cell) : item.Width) + ColumnGap;
            }

            y += line.Max(item => item.Height) + LineGap;
        }

        return new Vector2(Width, Math.Max(0, y - (shown.Count > 0 ? LineGap : 0)) + MarginBottom);
    }

    private float Cell => (InnerWidth - (ColumnGap * (ColumnCount - 1))) / ColumnCount;

    private List<List<UiObject>> Lines(List<UiObject> shown)
    {
        var lines = new List<List<UiObject>>();
        float used = 0;
        foreach (UiObject item in shown)
        {
            if (ColumnCount > 0)
            {
                Stretch(item, MathF.Floor(Cell));
            }

            bool isFull = lines.Count == 0
                || (ColumnCount > 0 ? lines[^1].Count == ColumnCount : used + item.Width > InnerWidth + 0.5f);
            if (isFull)
            {
                lines.Add([]);
                used = 0;
            }

            lines[^1].Add(item);
            used += item.Width + ColumnGap;
        }

        return lines;
    }

    private Vector2 PlaceDown(List<UiObject> shown)
    {
        float x = MarginLeft;
        float y = MarginTop;
        float widest = 0;
        int inColumn = 0;
        foreach (UiObject item in shown)
        {
            if (inColumn > 0 && (LineCount > 0 ? inColumn == LineCount : y + item.Height > Height - MarginBottom))
            {
                (x, y, widest, inColumn) = (x + widest + ColumnGap, MarginTop, 0, 0);
            }

            item.SetPosition(x, y);
            y += item.Height + LineGap;
            widest = Math.Max(widest, item.Width);
            inColumn++;
        }

        return new Vector2(x + widest + MarginRight, Height);
    }

    private Vector2 PlacePages(List<UiObject> shown)
    {
        int across = Math.Max(1, ColumnCount);
        int down = Math.Max(1, LineCount);
        float cellWidth = (InnerWidth - (ColumnGap * (across - 1))) / across;
        float cellHeight = (Height - MarginTop - MarginBottom - (LineGap * (down - 1))) / down;
        for (int i = 0; i < shown.Count; i++)
        {
            int page = i / (across * down);
            int place = i % (across * down);
            shown[i].SetPosition(
                (page * Width) + MarginLeft + ((place % across) * (cellWidth + ColumnGap)),
                MarginTop + (place / across * (cellHeight + LineGap)));
        }

        int pages = (shown.Count + (across * down) - 1) / (across * down);
        return new Vector2(pages * Width, Height);
    }

    private static void Stretch(UiObject row, float width)
    {
        if (row.WidthRule is UiSizing.Free or UiSizing.Fill)
        {
            row.GiveWidth(width, true);
        }
    }
}
