/*
 * Makes a line for each row of the parts table and stores them as a table beside the sources.
 * Write builds the lines on many threads through GroupOrPart, which leaves the measures of a group
 * empty and hands a part to Part, where RegionOf and TextKey fill their columns. It then puts back
 * each old line that differs by noise alone, and writes the file only if a difference remains. The
 * tables read at construction serve all threads and must not change meanwhile.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;

namespace Kelto.Content.Modelling;

/// <summary>
/// Writes list.tsv, from which database rows and tests take what the tables and the finished surfaces say about each
/// part. It is kept with the sources, so a changed body shows there.
/// </summary>
public sealed partial class PartList(BodyKit body, TemplateRow[] templates)
{
    /// <summary>
    /// IsSame counts on this order: nine columns of text, then six of numbers.
    /// </summary>
    private const string Header = "name\tchinese\tenglish\tsystem\tgroup\tlayer\ttemplate\tregion\ttext\tx\ty\tz\twide\thigh\tdeep";

    /// <summary>Machines may differ in the last digit; that alone is no change.</summary>
    private const float Noise = 0.0011f;
    private readonly Table belongs = body.Table("belongs");
    private readonly SolidTable regions = new(body.PathOf("regions"), body.Parts.Names);
    private readonly HashSet<string> texts = [.. body.Table("texts").Rows.Select(row => row["key"])];

    public void Write()
    {
        string path = body.PathOf("list");
        string[] known = File.Exists(path) ? File.ReadAllLines(path) : [];
        string[] lines = [Header, .. body.Parts.Rows.AsParallel().AsOrdered().Select(GroupOrPart)];
        // DistinctBy keeps the first line of a name, as ToDictionary would throw on a second.
        Dictionary<string, string> kept = known.DistinctBy(Name).ToDictionary(Name);
        lines = [.. lines.Select(line => kept.TryGetValue(Name(line), out string? before) && IsSame(before, line) ? before : line)];
        if (!known.SequenceEqual(lines))
        {
            File.WriteAllText(path, string.Join('\n', lines) + "\n", new UTF8Encoding(false));
        }
    }

    private static string Name(string line) => line.Split('\t')[0];

    private static bool IsSame(string known, string now)
    {
        string[] a = known.Split('\t');
        string[] b = now.Split('\t');
        // 0.120 and 0.121 count as the same, 0.120 and 0.122 don't. The old line stays in the
        // file, so small shifts are measured from it and can't add up unseen.
        return a.Length == b.Length && a[..9].SequenceEqual(b[..9])
            && a[9..].Zip(b[9..]).All(pair => pair.First == pair.Second
                || (float.TryParse(pair.First, out float from) && float.TryParse(pair.Second, out float to) && MathF.Abs(from - to) < Noise));
    }

    [GeneratedRegex("_[LR](?=_|$)")]
    private static partial Regex SidePiece();

    [GeneratedRegex(@"_\d\d$")]
    private static partial Regex PieceNumber();

    private string GroupOrPart(Table.Row row) => row["system"] == "group"
        ? string.Join('\t', row["key"], row["chinese"], row["english"], "group", row["group"], row["layer"], "", "", TextKey(row), "", "", "", "", "", "")
        : Part(row, templates.First(template => template.Has(row["key"])).Name);

    private string Part(Table.Row row, string template)
    {
        Surface surface = body.Surfaces[row["key"]];
        Vector3 centre = surface.Centre() / 1000;
        Vector3 size = surface.Size() / 1000;
        // Adding 0 turns a negative zero into a plain one: -0.0002 rounds to -0 and would
        // otherwise read "-0.000".
        string Metres(float value) => (MathF.Round(value, 3) + 0f).ToString("0.000", CultureInfo.InvariantCulture);
        return string.Join(
            '\t', row["key"], row["chinese"], row["english"], row["system"], row["group"], row["layer"], template, RegionOf(row, surface), TextKey(row),
            Metres(centre.X), Metres(centre.Y), Metres(centre.Z), Metres(size.X), Metres(size.Y), Metres(size.Z));
    }

    /// <summary>The region that a table names for the part, else the one that holds most of its surface.</summary>
    private string RegionOf(Table.Row row, Surface surface)
    {
        if (row["system"] == "region")
        {
            return row["key"];
        }

        string region = PartTable.FirstFor(belongs, "pattern", $"{row["group"]}:{row["key"]}")?["region"] ?? Surrounding(surface);
        // A region with two sides takes the side of the part's centre: x below 0 is left.
        return body.Parts.Names.IsPair(region) ? PartNames.Side(region, surface.Centre().X < 0 ? "L" : "R") : region;
    }

    /// <summary>What crosses the midline belongs to no limb.</summary>
    private string Surrounding(Surface surface)
    {
        bool isMiddle = MathF.Abs(surface.Centre().X) < 1;
        string[] keys = [.. regions.Keys.Where(key => !isMiddle || !body.Parts.Names.IsPair(key))];
        float[] shares = new float[keys.Length];
        for (int i = 0; i < surface.Triangles.Count; i += 3)
        {
            (Vector3 a, Vector3 b, Vector3 c) = (
                surface.Points[surface.Triangles[i]], surface.Points[surface.Triangles[i + 1]], surface.Points[surface.Triangles[i + 2]]);
            // Mirrored to positive x before the test, so both halves of the body are measured
            // against the same shapes; RegionOf chooses the side later.
            Vector3 middle = (a + b + c) / 3;
            middle.X = MathF.Abs(middle.X);
            // The first shape that holds the point wins, so the order of the keys matters where
            // shapes overlap; a point in none counts for the last key. The cross product is twice
            // the area, which doesn't alter the comparison.
            int region = Array.FindIndex(keys, key => regions[key].At(middle) < 0);
            shares[region < 0 ? keys.Length - 1 : region] += Vector3.Cross(b - a, c - a).Length();
        }

        // On a tie, or without triangles, the earliest key wins.
        return keys[Array.IndexOf(shares, shares.Max())];
    }

    /// <summary>Sides share a text, and so do the pieces of a muscle.</summary>
    private string TextKey(Table.Row row)
    {
        // "Calf_L_02" becomes "Calf_02", and for a muscle or tendon "Calf"; a key without a text
        // leaves the column empty.
        string key = SidePiece().Replace(row["key"], "");
        key = row["system"] is "muscle" or "tendon" ? PieceNumber().Replace(key, "") : key;
        return texts.Contains(key) ? key : "";
    }
}
