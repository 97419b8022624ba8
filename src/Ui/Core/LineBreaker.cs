/*
 * Walks the signs once, summing their widths and remembering the last place where a break is
 * allowed. When a sign no longer fits, Add closes the line there and the walk resumes from the
 * break. Add also decides whether a line ends in dots, which Cut makes room for. The finished
 * lines stay in the instance, so each instance serves one call of Break.
 */
namespace Kelto.Ui;

/// <summary>
/// Breaks a text into lines: Western words stay whole, Chinese breaks between any two signs, except before
/// closing and after opening punctuation.
/// </summary>
internal sealed class LineBreaker(List<TextSign> signs, TextStyle style, TextFrame frame)
{
    private const int Ellipsis = '…';
    private const string NeverFirst = "，。、；：？！）】》」』”’％…—,.;:?!)]}%·";
    private const string NeverLast = "（【《「『“‘([{";

    private readonly List<TextLine> lines = [];

    private bool IsFull => frame.MostLines > 0 && lines.Count == frame.MostLines;

    public TextLine[] Break()
    {
        int from = 0;
        int last = -1; // the last place where the running line may end
        float width = 0;
        for (int i = 0; i < signs.Count && !IsFull; i++)
        {
            if (signs[i].Value == '\n' && !frame.IsSingleLine)
            {
                Add(from, i, i + 1);
                (from, last, width) = (i + 1, -1, 0);
                continue;
            }

            width += signs[i].Width;
            // The hundredth absorbs rounding in the sum. Blanks may hang over the edge, and i >
            // from gives each line at least one sign, so the walk moves on.
            if (!frame.IsSingleLine && i > from && width > frame.Width + 0.01f && !signs[i].IsBlank)
            {
                // A word wider than the frame has no earlier break and is split before sign i.
                int end = last > from ? last : i;
                Add(from, end, end);
                (from, last, width) = (end, -1, 0);
                // Signs after the break are measured again: with end 4 and i 7, i becomes 3 and
                // the loop goes on at 4.
                i = end - 1;
                continue;
            }

            if (MayBreakAfter(i))
            {
                last = i + 1;
            }
        }

        if (!IsFull)
        {
            // An empty text, or one ending in a line feed, gets an empty last line here.
            Add(from, signs.Count, signs.Count);
        }

        return [.. lines];
    }

    private void Add(int from, int to, int next)
    {
        TextSign[] taken = [.. signs[from..to]];
        bool isCut = (frame.MostLines > 0 && lines.Count == frame.MostLines - 1 && next < signs.Count)
            || (frame is { IsSingleLine: true, MostLines: > 0 } && taken.Sum(sign => sign.Width) > frame.Width + 0.01f);
        lines.Add(new TextLine(isCut ? Cut(taken) : taken, from, style, frame.LineHeight));
    }

    private TextSign[] Cut(TextSign[] taken)
    {
        TextStyle last = taken.Length > 0 ? taken[^1].Style : style;
        Fonts fonts = Fonts.Current;
        TextSign dots = TextSign.Make(fonts, fonts.Face(last.IsBold, last.IsItalic, last.Family), Ellipsis, last);
        float width = taken.Sum(sign => sign.Width) + dots.Width;
        int count = taken.Length;
        // May drop all signs; the dots stay even when they alone are too wide.
        while (count > 0 && width > frame.Width)
        {
            width -= taken[--count].Width;
        }

        return [.. taken[..count], dots];
    }

    private bool MayBreakAfter(int at)
    {
        if (at + 1 >= signs.Count)
        {
            return false;
        }

        int now = signs[at].Value;
        int next = signs[at + 1].Value;
        if (signs[at].IsBlank || now == '-')
        {
            return true;
        }

        return (IsWide(now) || IsWide(next)) && !Holds(NeverFirst, next) && !Holds(NeverLast, now);
    }

    private static bool IsWide(int sign) => sign is >= 0x2E80 and < 0xD800 or >= 0xF900 and < 0x1F000 or >= 0x20000;

    /// <summary>
    /// Without the bound the cast would drop high bits: 0x1002C would pass for a comma.
    /// </summary>
    private static bool Holds(string signs, int sign) => sign < 0x10000 && signs.Contains((char)sign);
}
