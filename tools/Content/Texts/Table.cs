namespace Kelto.Content;

/// <summary>A tab-separated table whose first line names the columns. Lines that begin with "#" are notes.</summary>
public sealed class Table
{
    private readonly Dictionary<string, int> columns;

    private Table(string path)
    {
        Path = path;
        string[][] lines =
        [
            .. File.ReadAllLines(path).Where(line => line.Length > 0 && line[0] != '#').Select(line => line.Split('\t')),
        ];
        columns = lines[0].Select((name, at) => (name, at)).ToDictionary(column => column.name, column => column.at);
        Rows = [.. lines.Skip(1).Select(cells => new Row(this, cells))];
    }

    public string Path { get; }

    public Row[] Rows { get; }

    public bool Has(string column) => columns.ContainsKey(column);

    public static Table Read(string path) => new(path);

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
