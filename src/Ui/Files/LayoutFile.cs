/*
 * Builds the tree of a component from the lines of its layout. Parse hands each line to Take: the
 * first one with content becomes the root, later ones become parts, controllers, transitions or
 * changes to parts. Indentation decides where a part goes, by way of a stack of open elements. A
 * twin starts from a copy of the other's tree, which its own lines then alter.
 */
namespace Kelto.Ui;

/// <summary>
/// A component as its file describes it. The first line says what it is, the following ones are its parts, indented
/// lines belong to the line above them.
/// </summary>
public sealed class LayoutFile
{
    /// <summary>
    /// The elements that can still take lines below them, outermost first. The root lies at the
    /// bottom and is never taken off.
    /// </summary>
    private readonly List<(int Indent, LayoutElement Element)> open = [];
    private readonly string file;
    /// <summary>
    /// Set while the indented steps of a transition are being read; null otherwise.
    /// </summary>
    private LayoutTransition? transition;

    private LayoutFile(string file) => this.file = file;

    /// <summary>
    /// Null until the first line with content is taken; Parse throws if there was none, so its
    /// callers get a file with a root.
    /// </summary>
    public LayoutElement Root { get; private set; } = null!;

    public List<LayoutController> Controllers { get; } = [];

    public List<LayoutTransition> Transitions { get; } = [];

    /// <summary>Reads a file. A twin ("like Other") takes the other's parts through the given finder.</summary>
    public static LayoutFile Read(string path, Func<string, LayoutFile?>? findOther = null) =>
        Parse(Path.Combine(Path.GetFileName(Path.GetDirectoryName(path)) ?? "", Path.GetFileName(path)), File.ReadAllLines(path), findOther);

    public static LayoutFile Parse(string name, IEnumerable<string> lines, Func<string, LayoutFile?>? findOther = null)
    {
        var made = new LayoutFile(name);
        int number = 0;
        foreach (string line in lines)
        {
            // A tab counts as two spaces of indentation. Blank lines and remarks are counted too,
            // so that mistakes name the right line.
            made.Take(line.Replace("\t", "  ").TrimEnd(), ++number, findOther);
        }

        if (made.Root is null)
        {
            throw new LayoutMistake(name, 1, "", "the file is empty");
        }

        return made;
    }

    /// <summary>A component that holds nothing but one part.</summary>
    internal static LayoutFile Around(LayoutElement part) => new(part.File)
    {
        Root = new LayoutElement { File = part.File, Line = part.Line, Kind = "component", Children = [part] },
    };

    /// <summary>The same component in large print.</summary>
    internal LayoutFile Enlarged()
    {
        // The tree is copied because Enlarge changes it in place. Controllers and transitions are
        // the same objects in new lists.
        var made = new LayoutFile(file) { Root = Root.Copy() };
        made.Controllers.AddRange(Controllers);
        made.Transitions.AddRange(Transitions);
        CareForm.Enlarge(made.Root);
        return made;
    }

    /// <summary>Says what the file gives as examples, which the program leaves to its own texts.</summary>
    internal void SayExamples()
    {
        foreach (LayoutElement element in Root.All())
        {
            if (element.Values.Remove("example", out string[]? words))
            {
                // The example takes the place of a text that the element may already have.
                element.Values["text"] = words;
            }
        }
    }

    private void Take(string line, int number, Func<string, LayoutFile?>? findOther)
    {
        string words = line.TrimStart();
        // A remark needs a blank after its "#"; a word such as "#abc" is read as content.
        if (words.Length == 0 || words == "#" || words.StartsWith("# ", StringComparison.Ordinal))
        {
            return;
        }

        int indent = line.Length - words.Length;
        if (Root is null)
        {
            TakeRoot(words, number, findOther);
        }
        else if (indent > 0 && transition is not null)
        {
            // Blank lines and remarks have returned before this, so they do not end a transition.
            // The next line without indentation does.
            transition.Steps.Add(LayoutSteps.Read(words, Empty(number)));
        }
        else
        {
            transition = null;
            TakePart(words, indent, number);
        }
    }

    private void TakeRoot(string words, int number, Func<string, LayoutFile?>? findOther)
    {
        LayoutElement root = Empty(number);
        List<LayoutToken> tokens = LayoutLine.Split(words, root);
        root.Kind = tokens[0].Text;
        tokens.RemoveAt(0);
        if (root.Kind == "like")
        {
            string other = tokens.Count > 0 ? tokens[0].Text : throw root.Mistake("'like' needs the name of a component");
            LayoutFile origin = findOther?.Invoke(other) ?? throw root.Mistake($"there is no component '{other}'");
            tokens.RemoveAt(0);
            TakeOver(origin);
            // Takes the other's kind in place of "like" before the rest of the line is read.
            root.Kind = Root!.Kind;
            new LayoutLine(root, tokens).Read();
            // The twin's first line only lends its values. Root stays the copy, with the file and
            // line of the other, and its mistakes are reported there.
            LayoutChange.Apply(Root, root);
        }
        else
        {
            Root = root;
            new LayoutLine(root, tokens).Read();
        }

        // An indent of -1 is below that of any line, so every part finds something to belong to.
        open.Add((-1, Root));
    }

    /// <summary>
    /// Only the tree is copied in depth. Controllers and transitions can be shared because a twin
    /// replaces them by name and does not alter them.
    /// </summary>
    private void TakeOver(LayoutFile origin)
    {
        Root = origin.Root.Copy();
        Controllers.AddRange(origin.Controllers);
        Transitions.AddRange(origin.Transitions);
    }

    private void TakePart(string words, int indent, int number)
    {
        // Closes all elements that are not further out than this line. After a row at 0 and a text
        // at 2, another line at 2 closes the text and goes into the row; one at 0 closes both and
        // goes into the root.
        while (open.Count > 1 && open[^1].Indent >= indent)
        {
            open.RemoveAt(open.Count - 1);
        }

        LayoutElement above = open[^1].Element;
        string first = words.Split(' ', 2)[0];
        switch (first)
        {
            case "controller" when indent == 0:
                AddController(words, number);
                break;
            case "transition" when indent == 0:
                transition = new LayoutTransition(words["transition".Length..].Trim().TrimEnd(':'), []);
                // A transition of the same name is replaced whole, steps included, whether it came
                // from the other component or from this file.
                Transitions.RemoveAll(known => known.Name == transition.Name);
                Transitions.Add(transition);
                break;
            case "with":
                // Adds properties to the element above and opens nothing, so deeper lines after it
                // still belong to that element.
                new LayoutLine(above, LayoutLine.Split(words[4..], above)).Read();
                break;
            case "on":
                above.Pages.Add(LayoutPages.Read(words[2..].Trim(), Empty(number, above)));
                break;
            case "change" or "remove" or "before":
                // More than the root being open means that the line lies inside a part. Only then
                // may "change" name something that is not in this tree.
                open.Add((indent, LayoutChange.Read(first, words[first.Length..].Trim(), above, Empty(number), open.Count > 1)));
                break;
            default:
                LayoutElement part = ReadPart(words, Empty(number));
                above.Children.Add(part);
                open.Add((indent, part));
                break;
        }
    }

    /// <summary>Reads "name: kind properties"; the name may be left out.</summary>
    internal static LayoutElement ReadPart(string words, LayoutElement part)
    {
        (part.Name, string rest) = SplitName(words);
        List<LayoutToken> tokens = LayoutLine.Split(rest, part);
        if (tokens.Count == 0)
        {
            throw part.Mistake("what is it? Write a kind such as 'text', or a component's name");
        }

        part.Kind = tokens[0].Text;
        tokens.RemoveAt(0);
        new LayoutLine(part, tokens).Read();
        return part;
    }

    /// <summary>Splits "name: rest"; names with a colon of their own stand in quotation marks.</summary>
    internal static (string Name, string Words) SplitName(string words)
    {
        // For names that contain a colon: "a: b": text gives the name a: b and the words text.
        if (words[0] == '"' && words.IndexOf("\":", 1, StringComparison.Ordinal) is > 0 and int end)
        {
            return (words[1..end], words[(end + 2)..].Trim());
        }

        // A colon divides only before a blank or at the very end, so 12:30 stays whole.
        int colon = words.IndexOf(": ", StringComparison.Ordinal);
        colon = colon < 0 && words.EndsWith(':') ? words.Length - 1 : colon;
        int quote = words.IndexOf('"');
        // A quotation mark before the colon means that the colon belongs to a quoted value: text
        // "Note: new" has no name.
        return colon < 0 || (quote >= 0 && quote < colon) ? ("", words) : (words[..colon].Trim(), words[(colon + 1)..].Trim());
    }

    private void AddController(string words, int number)
    {
        (string name, string pages) = SplitName(words["controller".Length..].Trim());
        if (name.Length == 0)
        {
            throw new LayoutMistake(file, number, "controller", "write 'controller name: page, page'");
        }

        // The later declaration wins, which lets a twin give a controller other pages.
        Controllers.RemoveAll(known => known.Name == name);
        Controllers.Add(new LayoutController(name, [.. pages.Split(',').Select(page => page.Trim())], number));
    }

    /// <summary>
    /// An element made for another one borrows its name, or its kind if it has none, so that
    /// mistakes name the part that is meant.
    /// </summary>
    private LayoutElement Empty(int number, LayoutElement? like = null) =>
        new() { File = file, Line = number, Name = like is null ? "" : like.Name.Length > 0 ? like.Name : like.Kind };
}
