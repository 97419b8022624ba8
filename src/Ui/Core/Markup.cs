/*
 * Turns a text with marks into runs of one style each, scanning it once from left to right. At
 * each bracket TryReadTag splits the mark into tag and value, and TryApply derives the new style
 * from the running one. An opener puts the style before it on a stack, and its closer takes that
 * style back, so marks nest. A mark that is not accepted stays in the text of the running run.
 */
using System.Globalization;
using Kelto.Engine;

namespace Kelto.Ui;

/// <summary>Which marks a text may hold. What is no known mark is shown as it was typed.</summary>
public enum MarkupKind
{
    /// <summary>[color=#RRGGBB], [size=n], [b], [i], [u] and &lt;a href='x'&gt;, each with its closer.</summary>
    Square,

    /// <summary>&lt;color=#RRGGBB&gt;, &lt;size=n&gt;, &lt;b&gt;, &lt;i&gt;, each with its closer.</summary>
    Angle,
}

/// <summary>Reads marks inside a text.</summary>
public static class Markup
{
    public static List<TextRun> Read(string text, TextStyle start, MarkupKind kind, bool underlineLinks = true)
    {
        var runs = new List<TextRun>();
        var open = new Stack<(string Tag, TextStyle Before)>();
        TextStyle style = start;
        int from = 0;
        for (int at = 0; at < text.Length; at++)
        {
            if (text[at] is not ('[' or '<') || !TryReadTag(text, at, kind, out string tag, out string value, out int end))
            {
                continue;
            }

            TextStyle next = style;
            if (tag[0] == '/')
            {
                // Only the innermost open mark can be closed: in "[b][i]x[/b]" the closer stays as
                // text and both styles run on.
                if (open.Count == 0 || open.Peek().Tag != tag[1..])
                {
                    continue; // closes nothing: part of the text
                }

                next = open.Pop().Before;
            }
            else if (TryApply(tag, value, underlineLinks, ref next))
            {
                open.Push((tag, style));
            }
            else
            {
                // Since from stays, the bracket is shown; the scan goes on with the next
                // character, so a mark further inside is still found.
                continue;
            }

            // The text before the mark still belongs to the old style, so it is added before the
            // style changes.
            AddRun(runs, text[from..at], style);
            style = next;
            from = end;
            at = end - 1;
        }

        AddRun(runs, text[from..], style);
        return runs;
    }

    private static void AddRun(List<TextRun> runs, string text, TextStyle style)
    {
        if (text.Length > 0)
        {
            runs.Add(new TextRun(text, style));
        }
    }

    private static bool TryReadTag(
        string text, int at, MarkupKind kind, out string tag, out string value, out int end)
    {
        tag = value = "";
        end = text.IndexOf(text[at] == '[' ? ']' : '>', at) + 1;
        // Without a closing bracket IndexOf gives -1 and end is 0; an empty pair such as "[]"
        // gives at + 2.
        if (end <= at + 2)
        {
            return false;
        }

        string inside = text[(at + 1)..(end - 1)].Trim();
        // The first equals sign or blank parts tag from value: "color=#FF0000" gives "color" and
        // "#FF0000", while "a href='x'" gives "a" and "href='x'".
        int split = inside.AsSpan().IndexOfAny('=', ' ');
        tag = (split < 0 ? inside : inside[..split]).ToLowerInvariant();
        value = split < 0 ? "" : inside[(split + 1)..].Trim();
        if (tag is "a" && value.StartsWith("href", StringComparison.OrdinalIgnoreCase))
        {
            // Leaves 'x' of "href = 'x'", with blanks around the equals sign allowed; the quotes
            // go below.
            value = value[4..].Trim().TrimStart('=').Trim();
        }

        value = value.Trim('\'', '"');
        bool isLink = tag is "a" or "/a";
        // With Square, links need angle brackets and all other marks square ones; with Angle, only
        // angle brackets count and links are refused.
        return kind == MarkupKind.Square ? (text[at] == '<') == isLink : text[at] == '<' && !isLink;
    }

    private static bool TryApply(string tag, string value, bool underlineLinks, ref TextStyle style)
    {
        switch (tag)
        {
            case "b":
                style = style with { IsBold = true };
                return true;
            case "i":
                style = style with { IsItalic = true };
                return true;
            case "u":
                style = style with { IsUnderlined = true };
                return true;
            // A value that cannot be read falls through to default, so the mark is shown as typed.
            case "color" when Colour.TryParse(value, out Colour colour):
                style = style with { Colour = colour };
                return true;
            case "size" when float.TryParse(value, CultureInfo.InvariantCulture, out float size) && size > 0:
                style = style with { Size = size };
                return true;
            case "a":
                // Sets the underline either way: with underlineLinks false, a link inside [u]
                // loses its line until its closer restores the style.
                style = style with { Link = value, IsUnderlined = underlineLinks };
                return true;
            default:
                return false;
        }
    }
}
