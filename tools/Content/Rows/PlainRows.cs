using System.Globalization;

namespace Kelto.Content;

/// <summary>Tables that are written down row by row, each in a file of its name.</summary>
public static class PlainRows
{
    public static void Write(string root, RowWriter rows)
    {
        foreach (string file in Directory.GetFiles(Path.Combine(root, "content/rows/tables"), "*.tsv").Order(StringComparer.Ordinal))
        {
            string table = Path.GetFileNameWithoutExtension(file);
            string[] columns = [.. File.ReadLines(file).First(line => !line.StartsWith('#')).Split('\t')];
            foreach (Table.Row row in Table.Read(file).Rows)
            {
                rows.Add(table, [.. columns.Select(column => (column, (object?)row[column].Replace("\\n", "\n")))]);
            }
        }
    }
}
