using System.Globalization;

namespace Kelto.Content;

/// <summary>
/// Tables that are written down row by row, each in a file of its name. "camera GuGu_L,JingGu_L@90" stands for the
/// camera text that looks at these parts from their left, "figure TuiGu_R,DaTuiJi" for the state of these parts of the
/// figures that move: shown.
/// </summary>
public static class PlainRows
{
    private const string Camera = "camera ";
    private const string Figure = "figure ";
    private const string FigurePrefix = "Am_";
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

    /// <summary>A cell with its line breaks, or the camera text that it stands for.</summary>
    public static string Cell(Body body, string cell)
    {
        if (cell.StartsWith(Figure, StringComparison.Ordinal))
        {
            HashSet<string> moving = [.. body.Meshes.Select(part => part.Name).Where(name => name.StartsWith(FigurePrefix, StringComparison.Ordinal))];
            IEnumerable<string> parts = body.Expand(cell[Figure.Length..]).Select(part => FigurePrefix + part.Name).Where(moving.Contains);
            return RowWriter.Json(parts.ToDictionary(name => name, _ => Shown));
        }

        if (!cell.StartsWith(Camera, StringComparison.Ordinal))
        {
            return cell.Replace("\\n", "\n");
        }

        string[] view = cell[Camera.Length..].Split('@');
        return FirstView.Of(body.Expand(view[0]), int.Parse(view[1], CultureInfo.InvariantCulture));
    }
}
