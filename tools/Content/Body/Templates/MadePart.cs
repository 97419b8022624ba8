using System.Globalization;
using System.Numerics;
using System.Text;

namespace Kelto.Content.Modelling;

/// <summary>A part that a kind of content has made.</summary>
/// <param name="Source">The part of the body that it is a copy of; empty for one with a shape of its own.</param>
/// <param name="Centre">The middle of its box, in metres. Copies have the box of their source.</param>
public sealed record MadePart(string Name, string Chinese, string English, string Template, string Source, Vector3 Centre, Vector3 Size)
{
    /// <summary>For an area: the picture under BZJG that paints it, without its ending, and the parts of the body that it lies on.</summary>
    public string Mask { get; init; } = "";

    public string[] On { get; init; } = [];
}

/// <summary>
/// The one list of what all kinds of content have made, which stands beside the templates: database rows and
/// nouns.tsv name parts from here. A template without parts, such as a timeline, has one row without a name.
/// </summary>
public static class MadeParts
{
    private const string Header = "kind\tname\tchinese\tenglish\ttemplate\tsource\tx\ty\tz\twide\thigh\tdeep\tmask\ton";

    /// <summary>Below the folder of the built content.</summary>
    public const string File = "templates/parts.tsv";

    public static MadePart[] Read(string target) => [.. Rows(target).Select(Read)];

    /// <summary>Takes the place of what the kind made before; templates that it makes no more go.</summary>
    public static void Write(string target, string kind, IReadOnlyCollection<BodyTemplate> templates)
    {
        ILookup<bool, Table.Row> before = Rows(target).ToLookup(row => row["kind"] != kind && BodyContent.Kinds.Contains(row["kind"]));
        Table.Row[] others = [.. before[true]];
        Remove(before[false], "template", others.Select(row => row["template"]).Concat(templates.Select(template => template.Name)), name =>
            [BodyTemplate.PathIn(target, name, isDownload: false), BodyTemplate.PathIn(target, name, isDownload: true)]);
        Remove(before[false], "mask", others.Select(row => row["mask"]).Concat(templates.SelectMany(template => template.Parts).Select(part => part.Mask)), mask =>
            [Path.Combine(target, "BZJG", mask + ".png")]);
        string[] lines =
        [
            .. others.Select(row => string.Join('\t', Header.Split('\t').Select(column => row[column]))),
            .. templates.SelectMany(template => template.Parts.DefaultIfEmpty(new MadePart("", "", "", template.Name, "", default, default)))
                .Select(part => $"{kind}\t{Line(part)}"),
        ];
        string path = Path.Combine(target, File);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        System.IO.File.WriteAllLines(path, lines.OrderBy(line => line.Split('\t')[0], StringComparer.Ordinal).Prepend(Header), new UTF8Encoding(false));
    }

    /// <summary>Deletes the files of what nobody makes any more.</summary>
    private static void Remove(IEnumerable<Table.Row> before, string column, IEnumerable<string> now, Func<string, string[]> filesOf)
    {
        foreach (string gone in before.Select(row => row[column]).Where(name => name.Length > 0).Except(now))
        {
            Array.ForEach(filesOf(gone), System.IO.File.Delete);
        }
    }

    /// <summary>A list of another form, from an older build, counts as none.</summary>
    private static Table.Row[] Rows(string target)
    {
        string path = Path.Combine(target, File);
        return System.IO.File.Exists(path) && System.IO.File.ReadLines(path).First() == Header ? Table.Read(path).Rows : [];
    }

    private static string Line(MadePart part) => string.Join(
        '\t', part.Name, part.Chinese, part.English, part.Template, part.Source, Numbers(part.Centre), Numbers(part.Size),
        part.Mask, string.Join(",", part.On));

    private static string Numbers(Vector3 metres) =>
        string.Create(CultureInfo.InvariantCulture, $"{metres.X:0.000}\t{metres.Y:0.000}\t{metres.Z:0.000}");

    private static MadePart Read(Table.Row row)
    {
        float Metres(string column) => PointLines.Number(row[column]);
        return new MadePart(
            row["name"], row["chinese"], row["english"], row["template"], row["source"],
            new Vector3(Metres("x"), Metres("y"), Metres("z")), new Vector3(Metres("wide"), Metres("high"), Metres("deep")))
        {
            Mask = row["mask"],
            On = row["on"].Split(',', StringSplitOptions.RemoveEmptyEntries),
        };
    }
}
