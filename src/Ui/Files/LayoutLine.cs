/*
 * Turns one line of layout text into entries of an element's Values. Split cuts the line into
 * tokens, and an instance then walks them with one shared cursor, moved by Read and by the methods
 * that fetch values. ReadNext decides what a token means by a fixed order of tests, and a property
 * takes its values from the tokens right behind it, so whatever it leaves is read as the next
 * property. Values are stored as strings, and a line that can't be read ends in an exception made
 * by the element's Mistake.
 */
using System.Globalization;
using System.Text;

namespace Kelto.Ui;

/// <summary>A word or a quoted text of a line.</summary>
internal readonly record struct LayoutToken(string Text, bool IsQuoted)
{
    /// <summary>
    /// A quoted "12" stays a text. The invariant culture makes 0.5 a number whatever the machine's
    /// language.
    /// </summary>
    public bool IsNumber => !IsQuoted && float.TryParse(Text, CultureInfo.InvariantCulture, out _);
}

/// <summary>Reads the words of one line into the properties of an element.</summary>
internal sealed class LayoutLine(LayoutElement element, List<LayoutToken> tokens)
{
    private static readonly HashSet<string> namedKinds = ["icon", "picture", "image"];
    private int at;

    /// <summary>Splits a line into words; "text" keeps its blanks, \n and \" mean a new line and a quotation mark.</summary>
    public static List<LayoutToken> Split(string line, LayoutElement where)
    {
        var tokens = new List<LayoutToken>();
        // The loop header doesn't advance, so each branch has to move i itself or leave.
        for (int i = 0; i < line.Length;)
        {
            if (line[i] == ' ')
            {
                i++;
            }
            else if (line[i] == '#' && (i + 1 == line.Length || line[i + 1] == ' '))
            {
                // A '#' only starts a remark before a blank or at the line's end, so a word such
                // as #ff0000 survives.
                break;
            }
            else if (line[i] == '"')
            {
                tokens.Add(new LayoutToken(Quoted(line, ref i, where), true));
            }
            else
            {
                int end = line.IndexOf(' ', i);
                end = end < 0 ? line.Length : end;
                tokens.Add(new LayoutToken(line[i..end], false));
                i = end;
            }
        }

        return tokens;
    }

    public void Read()
    {
        while (at < tokens.Count)
        {
            ReadNext(tokens[at++]);
        }
    }

    /// <summary>
    /// Expects i on the opening mark and leaves it just behind the closing one, where Split goes
    /// on.
    /// </summary>
    private static string Quoted(string line, ref int i, LayoutElement where)
    {
        var text = new StringBuilder();
        for (i++; i < line.Length; i++)
        {
            if (line[i] == '"')
            {
                i++;
                return text.ToString();
            }

            if (line[i] == '\\' && i + 1 < line.Length)
            {
                i++;
                // Any character but n stands for itself after a backslash, so a\"b gives a"b and
                // \\ gives one backslash.
                text.Append(line[i] == 'n' ? '\n' : line[i]);
                continue;
            }

            text.Append(line[i]);
        }

        throw where.Mistake("the quotation mark is not closed");
    }

    private void ReadNext(LayoutToken token)
    {
        if (token.IsQuoted)
        {
            element.Values["text"] = [token.Text];
        }
        else if (token.IsNumber)
        {
            // Read has already stepped past this number; going back lets Numbers collect it too,
            // so "100 40" gives both.
            at--;
            element.Values["number"] = Numbers();
        }
        else if (namedKinds.Contains(element.Kind) && !element.Has("icon") && element.Values.Count == 0)
        {
            // Tested before the property names, so a first word like "fill" names the picture
            // here; once any value is stored, words are properties again.
            element.Values["icon"] = [token.Text];
        }
        else if (LayoutWords.TryFind(token.Text, out ValueShape shape))
        {
            Add(token.Text, Values(token.Text, shape));
        }
        else if (Palette.Current.TryFind(token.Text, out _))
        {
            element.Values["colour"] = [token.Text];
        }
        else
        {
            throw element.Mistake($"'{token.Text}' is neither a property nor a colour{Nearest(token.Text)}");
        }
    }

    /// <summary>An element may have several ties, pages and selections.</summary>
    private void Add(string property, string[] values)
    {
        // Repeated ones are joined flat: "tie a b tie c d" gives a, b, c, d. For other properties
        // the last one wins.
        bool isMany = property is "tie" or "show" or "page";
        element.Values[property] = isMany && element.Values.TryGetValue(property, out string[]? before)
            ? [.. before, .. values]
            : values;
    }

    private string[] Values(string property, ValueShape shape)
    {
        switch (shape)
        {
            case ValueShape.None:
                // The empty array still records that the property was given.
                return [];
            case ValueShape.MayNumber:
                return at < tokens.Count && tokens[at].IsNumber ? [tokens[at++].Text] : [];
            case ValueShape.Numbers:
                string[] numbers = Numbers();
                // Without a number the next token is taken whatever it is, so "size fit" gives
                // "fit".
                return numbers.Length > 0 ? numbers : [Next(property)];
            case ValueShape.Texts:
                var texts = new List<string>();
                while (at < tokens.Count && tokens[at].IsQuoted)
                {
                    texts.Add(tokens[at++].Text);
                }

                return [.. texts];
            case ValueShape.NumberAndWord or ValueShape.TwoWords:
                // Taken from left to right, so "border 2 red" gives "2", "red"; the number isn't
                // checked.
                return [Next(property), Next(property)];
            default:
                return [Next(property)];
        }
    }

    private string[] Numbers()
    {
        var numbers = new List<string>();
        while (at < tokens.Count && tokens[at].IsNumber)
        {
            numbers.Add(tokens[at++].Text);
        }

        return [.. numbers];
    }

    private string Next(string property) =>
        at < tokens.Count ? tokens[at++].Text : throw element.Mistake($"'{property}' needs a value");

    /// <summary>
    /// Compares just the first three letters, so "paddding" leads to "padding"; a shorter word is
    /// compared whole.
    /// </summary>
    private static string Nearest(string word) =>
        LayoutWords.All.FirstOrDefault(known => known.StartsWith(word[..Math.Min(3, word.Length)], StringComparison.Ordinal)) is { } near
            ? $"; did you mean '{near}'?"
            : "";
}
