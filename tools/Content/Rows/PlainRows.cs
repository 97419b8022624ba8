using System.Globalization;
using System.Text.RegularExpressions;

namespace Kelto.Content;

/// <summary>
/// Tables that are written down row by row, each in a file of its name. "camera GuGu_L,JingGu_L@90" stands for the
/// camera text that looks at these parts from their left ("@below" and "@above" from there), "figure TuiGu_R,DaTuiJi" for the state of these parts of the
/// figures that move: shown. "parts DongMai,XY_Ti*,-FeiDongMai" is the list of all parts of a group and of those whose names begin
/// so, without one. "{JiRouXiTong}" within a cell stands for the names of the moving parts, "all of LCDH0001_SS" for the state of a template's
/// or group's parts.
/// </summary>
public static partial class PlainRows
{
    public const string FigurePrefix = "Am_";
    private const string Camera = "camera ";
    private const string Figure = "figure ";
    private const string Parts = "parts ";
    private const string AllOf = "all of ";
    private const int Shown = -1;

    public static void Write(string root, Body body, RowWriter rows)
    {
        foreach (string file in Directory.GetFiles(Path.Combine(root, "content/rows/tables"), "*.tsv").Order(StringComparer.Ordinal))
        {
            string table = Path.GetFileNameWithoutExtension(file);
            string[] columns = [.. File.ReadLines(file).First(line => !line.StartsWith('#')).Split('\t')];
            foreach (Table.Row row in Table.Read(file).Rows)
            {
                rows.Add(table, [.. columns.Select(column => (column, (object?)Cell(body, row[column])))]);
            }
        }
    }

    /// <summary>The parts of the figures that move, for a list of parts of the body.</summary>
    public static BodyPart[] Moving(Body body, string list)
    {
        HashSet<string> moving = [.. body.Expand(list).Select(part => FigurePrefix + part.Name)];
        moving.UnionWith([.. body.EyesOf(moving).Select(eye => eye.Name)]);
        return [.. body.Meshes.Where(part => moving.Contains(part.Name))];
    }

    /// <summary>A cell with its line breaks, or the camera text that it stands for.</summary>
    public static string Cell(Body body, string cell)
    {
        if (cell.StartsWith(Figure, StringComparison.Ordinal))
        {
            return RowWriter.Json(Moving(body, cell[Figure.Length..]).ToDictionary(part => part.Name, _ => Shown));
        }

        if (cell.StartsWith(Parts, StringComparison.Ordinal))
        {
            return string.Join(",", PartsOf(body, cell[Parts.Length..].Split(',')));
        }

        if (cell.StartsWith(AllOf, StringComparison.Ordinal))
        {
            return RowWriter.Json(body.Expand(cell[AllOf.Length..]).ToDictionary(part => part.Name, _ => Shown));
        }

        if (!cell.StartsWith(Camera, StringComparison.Ordinal))
        {
            return MovingParts().Replace(cell.Replace("\\n", "\n"), list => string.Join(',', Moving(body, list.Groups[1].Value).Select(part => part.Name)));
        }

        string[] view = cell[Camera.Length..].Split('@');
        BodyPart[] seen = body.Expand(view[0]);
        return view[1] switch
        {
            "below" => FirstView.FromBelow(seen),
            "above" => FirstView.FromAbove(seen),
            _ => FirstView.Of(seen, int.Parse(view[1], CultureInfo.InvariantCulture)),
        };
    }

    private static IEnumerable<string> PartsOf(Body body, string[] items)
    {
        string[] beginnings = [.. items.Where(item => item.EndsWith('*')).Select(item => item[..^1])];
        string[] named = [.. items.Where(item => !item.EndsWith('*') && !item.StartsWith('-'))];
        return body.Expand(string.Join(",", named)).Where(part => !part.IsCopy).Select(part => part.Name)
            .Concat(body.Own.Select(part => part.Name).Where(name => beginnings.Any(begin => name.StartsWith(begin, StringComparison.Ordinal))))
            .Except(items.Where(item => item.StartsWith('-')).Select(item => item[1..]));
    }

    [GeneratedRegex(@"\{(\w[\w,]*)\}")]
    private static partial Regex MovingParts();
}
