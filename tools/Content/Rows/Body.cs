using System.Globalization;
using System.Numerics;
using Kelto.Content.Modelling;

namespace Kelto.Content;

/// <summary>A part of the body or a group of parts, as the shared list names it.</summary>
public sealed record BodyPart(
    string Name, string Chinese, string English, string System, string Group, int Layer, string Template, string Region, Vector3 Centre,
    Vector3 Size)
{
    public bool IsGroup => System == "group";

    public bool IsRegion => System == "region";

    public bool IsMuscle => System is "muscle" or "tendon";

    /// <summary>The Chinese name without the side.</summary>
    public string PlainChinese => Chinese.TrimStart('左', '右');
}

/// <summary>The body's parts, groups and texts.</summary>
public sealed class Body
{
    private readonly Dictionary<string, BodyPart> byName;
    private readonly Dictionary<string, Table.Row> texts;
    private readonly Dictionary<string, string> textKeys;
    private readonly HashSet<string> prefixedTemplates;

    public Body(string root)
    {
        string folder = Path.Combine(root, "content/body");
        Table.Row[] rows = Table.Read(Path.Combine(folder, "list.tsv")).Rows;
        BodyPart[] all = [.. rows.Select(Read)];
        byName = all.ToDictionary(part => part.Name);
        textKeys = rows.ToDictionary(row => row["name"], row => row["text"]);
        texts = Table.Read(Path.Combine(folder, "texts.tsv")).Rows.ToDictionary(row => row["key"]);
        Templates = Table.Read(Path.Combine(folder, "templates.tsv")).Rows;
        prefixedTemplates = [.. Templates.Where(row => row["prefix"].Length > 0).Select(row => row["template"])];
        Groups = [.. all.Where(part => part.IsGroup)];
        Meshes = [.. all.Where(part => !part.IsGroup)];
        Parts = [.. Meshes.Where(part => !prefixedTemplates.Contains(part.Template))];
        Wholes = [.. WholePart.ReadAll(folder).Select(Whole)];
    }

    public Table.Row[] Templates { get; }

    public BodyPart[] Groups { get; }

    /// <summary>Every part that some template holds, the copies with a prefix among them.</summary>
    public BodyPart[] Meshes { get; }

    /// <summary>Every part once, under its plain name.</summary>
    public BodyPart[] Parts { get; }

    /// <summary>What stands in the place of parts while the body is cut, and nowhere else.</summary>
    public BodyPart[] Wholes { get; }

    /// <summary>The text of a part or group in one column; empty when there is none.</summary>
    public string Text(BodyPart part, string column) => texts.TryGetValue(textKeys[part.Name], out Table.Row? row) ? row[column] : "";

    /// <summary>The key under which a part shares its texts with the other side and with its other pieces.</summary>
    public string TextKey(BodyPart part) => textKeys[part.Name];

    /// <summary>The parts behind a comma list of parts, groups and templates, in the order of the body.</summary>
    public BodyPart[] Expand(string names)
    {
        var wanted = names.Split(',', StringSplitOptions.RemoveEmptyEntries).ToHashSet();
        if (wanted.FirstOrDefault(name => !byName.ContainsKey(name) && !Templates.Any(row => row["template"] == name)) is { } unknown)
        {
            throw new InvalidDataException($"The body has no part, group or template '{unknown}'.");
        }

        return [.. Meshes.Where(part => wanted.Contains(part.Name) || wanted.Contains(part.Template) || IsBelow(part, wanted))];
    }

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
        string above = prefixedTemplates.Contains(part.Template) ? "" : part.Group;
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
