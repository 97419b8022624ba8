using System.Text.Json;

namespace Kelto.Content;

/// <summary>
/// Makes the six colour themes. The twelve slots and the numbered colours stand in one table with a column
/// for each ground; landscape and portrait share their colours.
/// </summary>
public static class ThemeFiles
{
    private const int Slots = 12;

    public static void Build(string root, string target)
    {
        string folder = Path.Combine(target, "ThemeConfig");
        Directory.CreateDirectory(folder);
        Table table = Table.Read(Path.Combine(root, "content/themes/colours.tsv"));
        foreach (string ground in (string[])["Black", "Grey", "White"])
        {
            string[] colours = [.. table.Rows.Select(row => row[ground.ToLowerInvariant()])];
            CheckNumbers(table);
            string text = JsonSerializer.Serialize(new { slots = colours[..Slots], colours });
            File.WriteAllText(Path.Combine(folder, ground + "H.json"), text);
            File.WriteAllText(Path.Combine(folder, ground + "V.json"), text);
        }
    }

    private static void CheckNumbers(Table table)
    {
        for (int i = 0; i < table.Rows.Length; i++)
        {
            if (table.Rows[i].Number("number") != i)
            {
                throw new InvalidDataException($"{table.Path}: colour {i} is missing or out of order.");
            }
        }
    }
}
