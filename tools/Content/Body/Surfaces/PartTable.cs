using System.Text.RegularExpressions;

namespace Kelto.Content.Modelling;

/// <summary>parts.tsv: every part and group with its names.</summary>
public sealed class PartTable
{
    private readonly Dictionary<string, Table.Row> rowOf;

    public PartTable(string folder)
    {
        Rows = Table.Read(Path.Combine(folder, "parts.tsv")).Rows;
        Parts = [.. Rows.Where(row => row["system"] != "group")];
        rowOf = Parts.ToDictionary(row => row["key"]);
        Names = new PartNames(Parts.Select(row => row["key"]));
        Systems = Parts.ToDictionary(row => row["key"], row => row["system"]);
        Groups = Parts.ToDictionary(row => row["key"], row => row["group"]);
        Layers = Parts.ToDictionary(row => row["key"], row => row.Number("layer"));
        Wholes = WholePart.ReadAll(folder);
        Array.ForEach(Wholes, whole => Systems.Add(whole.Name, Systems[whole.Pieces[0]]));
    }

    /// <summary>Groups and parts in the order of the file.</summary>
    public Table.Row[] Rows { get; }

    /// <summary>Only what has a surface.</summary>
    public Table.Row[] Parts { get; }

    /// <summary>What takes the place of parts while the body is cut.</summary>
    public WholePart[] Wholes { get; }

    public PartNames Names { get; }

    public Dictionary<string, string> Systems { get; }

    public Dictionary<string, string> Groups { get; }

    public Dictionary<string, int> Layers { get; }

    /// <summary>The row of a part.</summary>
    public Table.Row this[string part] => rowOf[part];

    /// <summary>How patterns of other tables see a part.</summary>
    public string Mark(string part) => $"{Systems[part]}:{part}";

    /// <summary>The first row whose pattern fits.</summary>
    public static Table.Row? FirstFor(Table patterns, string column, string mark) =>
        patterns.Rows.FirstOrDefault(row => Regex.IsMatch(mark, row[column]));
}
