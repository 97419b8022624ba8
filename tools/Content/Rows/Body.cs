using System.Globalization;
using System.Numerics;
using Kelto.Content.Modelling;

namespace Kelto.Content;

/// <summary>A part of the body or a group of parts, as the shared list names it.</summary>
public sealed record BodyPart(
    string Name, string Chinese, string English, string System, string Group, int Layer, string Template, string Region, Vector3 Centre,
    Vector3 Size)
{
    /// <summary>A part of the body again under another name.</summary>
    public bool IsCopy { get; init; }

    public bool IsGroup => System == "group";

    public bool IsRegion => System == "region";

    public bool IsMuscle => System is "muscle" or "tendon";

    /// <summary>The Chinese name without the side.</summary>
    public string PlainChinese => Chinese.TrimStart('左', '右');

    /// <summary>The name that pieces and sides of one muscle or bone have in common.</summary>
    public static string SharedName(IEnumerable<BodyPart> pieces) => pieces.Select(piece => piece.PlainChinese)
        .Aggregate((one, other) => string.Concat(one.Zip(other).TakeWhile(pair => pair.First == pair.Second).Select(pair => pair.First)))
        .TrimEnd('第');
}

/// <summary>The body's parts, groups and texts, and the parts that kinds of content have made from it.</summary>
public sealed class Body
{
    private readonly Dictionary<string, BodyPart> byName;
    private readonly Dictionary<string, Table.Row> texts;
    private readonly Dictionary<string, string> textKeys;
    private readonly HashSet<string> names;

    public Body(string root)
    {
        string folder = Path.Combine(root, "content/body");
        Table.Row[] rows = Table.Read(Path.Combine(folder, "list.tsv")).Rows;
        BodyPart[] all = [.. rows.Select(Read)];
        byName = all.ToDictionary(part => part.Name);
        textKeys = rows.ToDictionary(row => row["name"], row => row["text"]);
        texts = Table.Read(Path.Combine(folder, "texts.tsv")).Rows.ToDictionary(row => row["key"]);
        Groups = [.. all.Where(part => part.IsGroup)];
        Parts = [.. all.Where(part => !part.IsGroup)];
        Wholes = [.. WholePart.ReadAll(folder).Select(Whole)];
        MadePart[] made = MadeParts.Read(Path.Combine(root, "artifacts/content"));
        Areas = [.. made.Where(part => part.Mask.Length > 0)];
        var regions = new FigureRegions(folder);
        Own = [.. made.Where(part => part.Name.Length > 0 && part.Source.Length == 0).Select(part => new BodyPart(
            part.Name, part.Chinese, part.English, "", "", 0, part.Template, regions.At(part.Centre * 1000), part.Centre, part.Size))];
        if (Own.FirstOrDefault(part => byName.ContainsKey(part.Name)) is { } twin)
        {
            throw new InvalidDataException($"'{twin.Name}' in {twin.Template} already names a part of the body");
        }

        Meshes = [.. Parts, .. made.Where(part => part.Source.Length > 0).Select(Copy), .. Own];
        EmptyTemplates = [.. made.Where(part => part.Name.Length == 0).Select(part => part.Template)];
        names = [.. byName.Keys, .. Meshes.SelectMany(part => new[] { part.Name, part.Template })];
    }

    public BodyPart[] Groups { get; }

    /// <summary>Every part that some template holds, copies and own parts of content among them.</summary>
    public BodyPart[] Meshes { get; }

    /// <summary>Parts that content brings along with shapes of its own. They stand in no menu of the body.</summary>
    public BodyPart[] Own { get; }

    /// <summary>The pick meshes and frames of areas.</summary>
    public MadePart[] Areas { get; }

    /// <summary>Templates without parts, such as timelines.</summary>
    public HashSet<string> EmptyTemplates { get; }

    /// <summary>Every part once, under its plain name.</summary>
    public BodyPart[] Parts { get; }

    /// <summary>What stands in the place of parts while the body is cut, and nowhere else.</summary>
    public BodyPart[] Wholes { get; }

    /// <summary>The text of a part or group in one column; empty when there is none.</summary>
    public string Text(BodyPart part, string column) => texts.TryGetValue(TextKey(part), out Table.Row? row) ? row[column] : "";

    /// <summary>The key under which a part shares its texts with the other side and with its other pieces.</summary>
    public string TextKey(BodyPart part) =>
        textKeys.GetValueOrDefault(part.Name) ?? (texts.ContainsKey(part.Name) ? part.Name : "");

    /// <summary>
    /// The parts behind a comma list of parts, groups and templates, in the order of the body. "ZuJi/L" are those of the group on its left.
    /// </summary>
    public BodyPart[] Expand(string list)
    {
        ILookup<string, string> entries = list.Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(entry => entry.Split('/')).ToLookup(words => words.Length > 1 ? words[1] : "", words => words[0]);
        if (entries.SelectMany(side => side).FirstOrDefault(name => !names.Contains(name)) is { } unknown)
        {
            throw new InvalidDataException($"The body has no part, group or template '{unknown}'.");
        }

        var wanted = entries.ToDictionary(side => side.Key, side => side.ToHashSet());
        return [.. Meshes.Where(part => Has("", part) || (Skeleton.SideOf(part.Name) is { Length: > 0 } side && Has(side, part)))];

        bool Has(string side, BodyPart part) => wanted.TryGetValue(side, out HashSet<string>? list)
            && (list.Contains(part.Name) || list.Contains(part.Template) || IsBelow(part, list));
    }

    /// <summary>No face has empty eye holes: the eyes behind those muscles round an eye that are among the names.</summary>
    public IEnumerable<BodyPart> EyesOf(ICollection<string> names) =>
        Meshes.Where(part => part.Name.Contains("YanQiu", StringComparison.Ordinal) && names.Contains(part.Name.Replace("YanQiu", "YanLunZaJi")));

    /// <summary>Passes on a list of templates, parted by "," and ":", if all of them exist.</summary>
    public string KnownTemplates(string list) =>
        list.Split(',', ':').FirstOrDefault(name => name.Length > 0 && !EmptyTemplates.Contains(name) && !names.Contains(name)) is { } unknown
            ? throw new InvalidDataException($"There is no template '{unknown}'.")
            : list;

    private BodyPart Copy(MadePart part) => byName[part.Source] with { Name = part.Name, Template = part.Template, IsCopy = true };

    private BodyPart Whole(WholePart whole)
    {
        BodyPart[] pieces = [.. whole.Pieces.Select(piece => byName[piece])];
        Vector3 low = pieces.Select(piece => piece.Centre - (piece.Size / 2)).Aggregate(Vector3.Min);
        Vector3 high = pieces.Select(piece => piece.Centre + (piece.Size / 2)).Aggregate(Vector3.Max);
        textKeys[whole.Name] = whole.Key;
        return pieces[0] with
        {
            Name = whole.Name,
            Chinese = whole.Chinese,
            English = whole.English,
            Template = whole.Template,
            Group = byName.TryGetValue(whole.Name, out BodyPart? group) ? group.Group : pieces[0].Group, // pieces may be a group of that name
            Centre = (low + high) / 2,
            Size = high - low,
        };
    }

    /// <summary>Groups hold plain parts only.</summary>
    private bool IsBelow(BodyPart part, HashSet<string> groups)
    {
        string above = part.IsCopy ? "" : part.Group;
        while (above.Length > 0)
        {
            if (groups.Contains(above))
            {
                return true;
            }

            above = byName.TryGetValue(above, out BodyPart? group) ? group.Group : "";
        }

        return false;
    }

    private static BodyPart Read(Table.Row row) => new(
        row["name"], row["chinese"], row["english"], row["system"], row["group"], row.Number("layer"), row["template"], row["region"],
        new Vector3(Metres(row["x"]), Metres(row["y"]), Metres(row["z"])),
        new Vector3(Metres(row["wide"]), Metres(row["high"]), Metres(row["deep"])));

    private static float Metres(string text) => text.Length == 0 ? 0 : float.Parse(text, CultureInfo.InvariantCulture);
}
