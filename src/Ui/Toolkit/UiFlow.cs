namespace Kelto.Ui.Toolkit;

public enum UiDirection
{
    Row,
    Column,

    /// <summary>Rows that go on in the next line when the width is full.</summary>
    Wrap,

    /// <summary>Columns of equal width.</summary>
    Grid,
}

public enum UiSpread
{
    Start,
    Middle,
    End,

    /// <summary>The free room lies between the members.</summary>
    Between,
}

/// <summary>
/// Places the members of a component or group in rows or columns and sizes the host by its content. It runs inside
/// the call that changes something, so that places and sizes are always true.
/// </summary>
public sealed class UiFlow
{
    private readonly UiObject host;
    private readonly Func<IReadOnlyList<UiObject>> members;
    private int holds;
    private bool isBusy;
    private bool isDue;

    internal UiFlow(UiObject host, Func<IReadOnlyList<UiObject>> members, UiDirection direction)
    {
        this.host = host;
        this.members = members;
        Direction = direction;
    }

    public UiDirection Direction { get; }

    public float Gap { get; set; }

    /// <summary>Between the lines of a wrapping row or grid; none takes the gap.</summary>
    public float? LineGap { get; set; }

    public float Left { get; set; }

    public float Top { get; set; }

    public float Right { get; set; }

    public float Bottom { get; set; }

    /// <summary>Across the direction: rows centre their members, columns stretch the free ones.</summary>
    public Alignment? Align { get; set; }

    public UiSpread Spread { get; set; }

    public int Columns { get; set; } = 2;

    /// <summary>The height that the members take, paddings included.</summary>
    public float ContentHeight { get; private set; }

    public float ContentWidth { get; private set; }

    /// <summary>Puts all places off until the release.</summary>
    internal void Hold() => holds++;

    internal void Release()
    {
        if (--holds == 0 && isDue)
        {
            MemberChanged();
        }
    }

    internal void MemberChanged()
    {
        if (isBusy || holds > 0)
        {
            isDue = true;
            return;
        }

        Arrange();
        host.ContentChanged();
    }

    internal void Arrange()
    {
        if (isBusy || holds > 0)
        {
            isDue |= holds > 0;
            return;
        }

        isBusy = true;
        isDue = false;
        try
        {
            List<UiObject> seen = Seen();
            float width = host.IsWidthOwn ? NaturalWidth() : host.Width;
            FlowLines lines = FlowLines.Make(this, seen, width - Left - Right, host.IsWidthOwn);
            float content = lines.Height + Top + Bottom;
            bool isTall = host.IsHeightOwn && !host.IsScrolling;
            float height = isTall ? content : host.Height;
            if (Direction == UiDirection.Column)
            {
                lines.FillHeight(height - Top - Bottom);
                content = Math.Max(content, lines.Height + Top + Bottom);
            }

            ContentHeight = content;
            ContentWidth = lines.Width + Left + Right;
            host.SetSize(width, height);
            lines.Place(host is UiGroup ? host.Position : default, height - Top - Bottom);
            MarkFirst(seen);
        }
        finally
        {
            isBusy = false;
        }
    }

    /// <summary>
    /// The first of several equal components takes the page "yes" of its controller "first": it needs no line above.
    /// </summary>
    internal static void MarkFirst(List<UiObject> members)
    {
        for (int i = 0; i < members.Count; i++)
        {
            if (members[i] is UiComponent { Controllers.Count: > 0 } row && row.GetController("first") is { } first)
            {
                bool follows = i > 0 && (members[i - 1] as UiComponent)?.GetController("first") is not null;
                first.SelectedIndex = follows ? 0 : 1;
            }
        }
    }

    internal float NaturalWidth()
    {
        float sum = 0;
        float widest = 0;
        int count = 0;
        foreach (UiObject member in members())
        {
            if (member.IsSeen && !member.IsLoose)
            {
                float width = member.NaturalWidth();
                sum += width;
                widest = Math.Max(widest, width);
                count++;
            }
        }

        float wanted = Direction switch
        {
            UiDirection.Column => widest,
            UiDirection.Grid => (widest * Columns) + (Gap * (Columns - 1)),
            _ => sum + (Gap * Math.Max(0, count - 1)),
        };
        return wanted + Left + Right;
    }

    /// <summary>The height for the widths of now, without changing anything.</summary>
    internal float NaturalHeight()
    {
        if (Direction is UiDirection.Wrap or UiDirection.Grid)
        {
            return ContentHeight;
        }

        float sum = 0;
        float tallest = 0;
        List<UiObject> seen = Seen();
        foreach (UiObject member in seen)
        {
            float height = member.HeightRule == UiSizing.Fill && Direction == UiDirection.Column ? 0 : member.NaturalHeight();
            sum += height;
            tallest = Math.Max(tallest, height);
        }

        float wanted = Direction == UiDirection.Column ? sum + (Gap * Math.Max(0, seen.Count - 1)) : tallest;
        return wanted + Top + Bottom;
    }

    private List<UiObject> Seen() => [.. members().Where(static member => member.TakesRoom && !member.IsLoose)];
}
