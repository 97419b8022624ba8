/*
 * Lays out the members of a flow in three steps: Make sorts them into lines and sets widths,
 * FillHeight shares spare height in a column, and Place sets positions. Make branches on the
 * direction: a row is one line with every member, a column has one member per line, a grid cuts
 * lines by its column count, and the default breaks a line where the width runs out. Measure ends
 * Make, and also a FillHeight that had something to share. Place derives its free space from the
 * Height measured there, so FillHeight has to run before it.
 */
using System.Numerics;

namespace Kelto.Ui.Toolkit;

/// <summary>The members of a flow sorted into lines, with their widths set.</summary>
internal sealed class FlowLines
{
    private readonly UiFlow flow;
    private readonly float width;
    private readonly List<List<UiObject>> lines = [];

    private FlowLines(UiFlow flow, float width)
    {
        this.flow = flow;
        this.width = width;
    }

    public float Width { get; private set; }

    public float Height { get; private set; }

    private float LineGap => flow.Direction is UiDirection.Column ? flow.Gap : flow.LineGap ?? flow.Gap;

    public static FlowLines Make(UiFlow flow, List<UiObject> members, float width, bool isWidthOpen)
    {
        var made = new FlowLines(flow, width);
        switch (flow.Direction)
        {
            case UiDirection.Row:
                made.lines.Add(members);
                made.ShareRow(members);
                break;
            case UiDirection.Column:
                members.ForEach(member => made.lines.Add([member]));
                members.ForEach(made.FitColumnMember);
                break;
            case UiDirection.Grid:
                made.FitGrid(members);
                break;
            default:
                made.Wrap(members, isWidthOpen);
                break;
        }

        made.Measure();
        return made;
    }

    /// <summary>Shares the height that a column has left among the members that fill it.</summary>
    public void FillHeight(float height)
    {
        // Reads just the first member of a line, so it is meant for a column, where a line has
        // exactly one.
        List<UiObject> filling = [.. lines.Select(line => line[0]).Where(member => member.HeightRule == UiSizing.Fill)];
        if (filling.Count == 0)
        {
            return;
        }

        float taken = lines.Sum(line => line[0].HeightRule == UiSizing.Fill ? 0 : LineHeight(line));
        // What the other members and the gaps leave over: for a height of 300, members of 50 and
        // 40, one that fills and a gap of 10, it is 300 - 90 - 20 = 190. Two filling members with
        // shares 1 and 3 split a rest of 200 into 50 and 150.
        float rest = height - taken - (LineGap * (lines.Count - 1));
        float shares = filling.Sum(member => member.FillShare);
        foreach (UiObject member in filling)
        {
            member.GiveHeight(Math.Max(0, MathF.Round(rest * member.FillShare / shares)), true);
        }

        Measure();
    }

    public void Place(Vector2 origin, float height)
    {
        float free = height - Height;
        bool isColumn = flow.Direction == UiDirection.Column;
        float gap = LineGap;
        float y = origin.Y + flow.Top;
        if (isColumn && free > 0)
        {
            y += Start(free);
            // Spread Between puts the free space into the gaps: 60 free over three lines adds 30
            // to both gaps. Start gives 0 in that case, so the first line stays at the top.
            gap += flow.Spread == UiSpread.Between && lines.Count > 1 ? free / (lines.Count - 1) : 0;
        }

        foreach (List<UiObject> line in lines)
        {
            float lineHeight = flow.Direction == UiDirection.Row ? height : LineHeight(line);
            if (isColumn)
            {
                UiObject member = line[0];
                float across = Across(member.AlignSelf ?? flow.Align ?? Alignment.Start, width - member.Width);
                member.SetPosition(origin.X + flow.Left + across, MathF.Round(y));
            }
            else
            {
                PlaceLine(line, origin.X + flow.Left, y, lineHeight);
            }

            y += lineHeight + gap;
        }
    }

    private static float Across(Alignment align, float free) => align switch
    {
        Alignment.Middle => MathF.Round(free / 2),
        Alignment.End => free,
        _ => 0,
    };

    /// <summary>
    /// The height a member asks for itself. A filling member counts as 0 until it has been given a
    /// height, and another member whose height was handed to it is asked for its natural one, so an
    /// earlier pass doesn't feed into this one.
    /// </summary>
    private static float HeightOf(UiObject member) =>
        member.HeightRule == UiSizing.Fill && !member.IsHeightGiven ? 0
        : member.IsHeightGiven && member.HeightRule != UiSizing.Fill ? member.NaturalHeight() : member.Height;

    private float Start(float free) => flow.Spread switch
    {
        UiSpread.Middle => MathF.Round(free / 2),
        UiSpread.End => free,
        _ => 0,
    };

    private float LineHeight(List<UiObject> line) => flow.Direction == UiDirection.Column
        ? HeightOf(line[0])
        : line.Count == 0 ? 0 : line.Max(member => member.HeightRule == UiSizing.Fill ? 0 : HeightOf(member));

    private void Measure()
    {
        Height = lines.Sum(LineHeight) + (LineGap * Math.Max(0, lines.Count - 1));
        Width = lines.Count == 0 ? 0 : lines.Max(line => line.Sum(member => member.Width) + (flow.Gap * Math.Max(0, line.Count - 1)));
    }

    private void PlaceLine(List<UiObject> line, float left, float top, float height)
    {
        float free = width - line.Sum(member => member.Width) - (flow.Gap * (line.Count - 1));
        float gap = flow.Gap + (flow.Spread == UiSpread.Between && line.Count > 1 ? Math.Max(0, free) / (line.Count - 1) : 0);
        float x = left + (flow.Direction == UiDirection.Grid ? 0 : Start(Math.Max(0, free)));
        // Grid columns step by the exact cell width, while FitGrid rounds the members' width down:
        // width 100, gap 10 and three columns give 26.67, so members 26 wide start at 0, 37 and
        // 73.
        float cell = (width - (flow.Gap * (flow.Columns - 1))) / flow.Columns;
        foreach (UiObject member in line)
        {
            if (member.HeightRule == UiSizing.Fill)
            {
                member.GiveHeight(height, true);
            }

            float y = top + Across(member.AlignSelf ?? flow.Align ?? Alignment.Middle, height - member.Height);
            member.SetPosition(MathF.Round(x), MathF.Round(y));
            x += flow.Direction == UiDirection.Grid ? cell + flow.Gap : member.Width + gap;
        }
    }

    private void ShareRow(List<UiObject> members)
    {
        float rest = width - (flow.Gap * Math.Max(0, members.Count - 1));
        float shares = 0;
        foreach (UiObject member in members)
        {
            if (member.WidthRule == UiSizing.Fill)
            {
                shares += member.FillShare;
                continue;
            }

            float natural = Natural(member);
            rest -= natural;
            member.GiveWidth(natural, false);
        }

        // Members that don't fill have taken their natural widths first. If they overrun, the
        // widest free text pays for it: width 200, gap 10 and members of 150 and 80 leave -40, so
        // a text of 150 shrinks to 110. An overrun of up to half a pixel is tolerated.
        if (rest < -0.5f && members.Where(member => member is UiText { WidthRule: UiSizing.Free }).MaxBy(member => member.Width) is { } longest)
        {
            longest.GiveWidth(Math.Max(0, longest.Width + rest), true); // a long text gives way
            rest = 0;
        }

        foreach (UiObject member in members)
        {
            if (member.WidthRule == UiSizing.Fill)
            {
                member.GiveWidth(Math.Max(0, MathF.Round(rest * member.FillShare / shares)), true);
            }
        }
    }

    private void FitColumnMember(UiObject member)
    {
        // A free member stretches only while neither it nor the flow names an alignment; with one
        // it keeps its natural width, or there would be no space left to align in.
        bool isStretched = member.WidthRule == UiSizing.Fill
            || (member.WidthRule == UiSizing.Free && (member.AlignSelf ?? flow.Align) is null);
        float natural = isStretched ? width : Natural(member);
        bool isTooWide = member.WidthRule != UiSizing.Fixed && natural > width;
        member.GiveWidth(isTooWide ? width : natural, isStretched || isTooWide);
    }

    private void FitGrid(List<UiObject> members)
    {
        float cell = MathF.Floor((width - (flow.Gap * (flow.Columns - 1))) / flow.Columns);
        foreach (UiObject member in members)
        {
            if (member.WidthRule is UiSizing.Free or UiSizing.Fill)
            {
                member.GiveWidth(cell, true);
            }
        }

        lines.AddRange(members.Chunk(flow.Columns).Select(line => line.ToList()));
    }

    private void Wrap(List<UiObject> members, bool isWidthOpen)
    {
        float used = 0;
        foreach (UiObject member in members)
        {
            float natural = Natural(member);
            bool isTooWide = !isWidthOpen && member.WidthRule != UiSizing.Fixed && natural > width;
            member.GiveWidth(isTooWide ? width : natural, isTooWide);
            // The used width already includes the gap after the last member: in a width of 100
            // with gap 10, 45 and 45 end at exactly 100 and share a line, while a following 30
            // would end at 140 and starts a new one. An open width keeps everything on one line.
            if (lines.Count == 0 || (!isWidthOpen && used + member.Width > width + 0.5f))
            {
                lines.Add([]);
                used = 0;
            }

            lines[^1].Add(member);
            used += member.Width + flow.Gap;
        }
    }

    private static float Natural(UiObject member) =>
        member.WidthRule == UiSizing.Fixed ? member.Width : member.NaturalWidth();
}
