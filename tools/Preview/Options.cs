/*
 * Holds the command line in typed form. Read goes through the words once: known options take their
 * value from the next word, and the rest are names of components. Pages and texts add up when
 * repeated, while for the other options with a value the last one wins. Missing or malformed
 * values throw.
 */
using System.Globalization;

namespace Kelto.Preview;

/// <summary>What the command line asks for.</summary>
internal sealed record Options
{
    public List<string> Components { get; } = [];

    public string Output { get; private set; } = "";

    /// <summary>None shows a page as large as the screen and a smaller part as large as it is.</summary>
    public (int Width, int Height)? Size { get; private set; }

    /// <summary>None shows the ground of ordinary pages.</summary>
    public string Ground { get; private set; } = "";

    public string Language { get; private set; } = "ch";

    public List<(string Controller, string Page)> Pages { get; } = [];

    public List<(string Part, string Text)> Texts { get; } = [];

    /// <summary>Pixels for one design pixel.</summary>
    public float Scale { get; private set; } = 1;

    public bool IsCheck { get; private set; }

    public static Options Read(string[] words)
    {
        var options = new Options();
        for (int i = 0; i < words.Length; i++)
        {
            // Moves the loop's own index, so the value isn't read again as a word of its own. When
            // nothing follows, the index hasn't moved yet and the message names the option.
            string Next() => i + 1 < words.Length ? words[++i] : throw new ArgumentException($"{words[i]} needs a value");
            switch (words[i])
            {
                case "--size":
                    string[] size = Next().Split('x');
                    // "1080x1920" gives 1080 by 1920. A single number such as "512" is both first
                    // and last, so it gives a square.
                    options.Size = (int.Parse(size[0], CultureInfo.InvariantCulture), int.Parse(size[^1], CultureInfo.InvariantCulture));
                    break;
                case "--out":
                    options.Output = Next();
                    break;
                case "--ground":
                    options.Ground = Next();
                    break;
                case "--language":
                    options.Language = Next();
                    break;
                case "--scale":
                    // The invariant culture reads "1.5" the same way on each machine, also where a
                    // comma marks decimals.
                    options.Scale = float.Parse(Next(), CultureInfo.InvariantCulture);
                    break;
                case "--page":
                    options.Pages.Add(Pair(Next()));
                    break;
                case "--text":
                    options.Texts.Add(Pair(Next()));
                    break;
                case "--check":
                    options.IsCheck = true;
                    break;
                default:
                    // A word that matches no option above lands here, even if it starts with
                    // dashes.
                    options.Components.Add(words[i]);
                    break;
            }
        }

        return options;
    }

    /// <summary>
    /// Splits at the first equals sign: "title=a=b" gives "title" and "a=b", and "title=" gives an
    /// empty value. A missing name, as in "=b", is refused.
    /// </summary>
    private static (string, string) Pair(string words)
    {
        int equals = words.IndexOf('=');
        return equals > 0 ? (words[..equals], words[(equals + 1)..]) : throw new ArgumentException($"'{words}' should be name=value");
    }
}
