namespace Kelto.Content;

/// <summary>A tab-separated table whose first line names the columns. Lines that begin with "#" are notes.</summary>
public sealed class Table
{
    private readonly Dictionary<string, int> columns;

    private Table(string path, string[][] lines)
    {
        Path = path;
        columns = lines[0].Select((name, at) => (name, at)).ToDictionary(column => column.name, column => column.at);
        Rows = [.. lines.Skip(1).Select(cells => cells.Length <= lines[0].Length
            ? new Row(this, cells)
            : throw new InvalidDataException($"{path}: the row '{cells[0]}' has more cells than there are columns, so some would be read as others."))];
    }

    public string Path { get; }

    public Row[] Rows { get; }

    public bool Has(string column) => columns.ContainsKey(column);

    public static Table Read(string path) =>
        new(path, [.. File.ReadAllLines(path).Where(line => line.Length > 0 && line[0] != '#').Select(line => line.Split('\t'))]);

    /// <summary>A row that stands in no file.</summary>
    public static Row Of(params (string Column, string Cell)[] cells) =>
        new Table("", [[.. cells.Select(cell => cell.Column)], [.. cells.Select(cell => cell.Cell)]]).Rows[0];

    public sealed class Row(Table table, string[] cells)
    {
        /// <summary>The cell of a column; empty when the line ends before it.</summary>
        public string this[string column] => table.columns.TryGetValue(column, out int at)
            ? at < cells.Length ? cells[at] : ""
            : throw new InvalidDataException($"{table.Path} has no column '{column}'.");

        public int Number(string column) => int.TryParse(this[column], out int number)
            ? number
            : throw new InvalidDataException($"{table.Path}: '{this[column]}' in {column} is no number.");
    }
}
