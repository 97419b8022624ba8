using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// Reads tables of solids. Rows with "of" make a piece: the pieces of one body share it without a gap, each takes what
/// lies in its own region and in none before it.
/// </summary>
public sealed class SolidTable
{
    private const float Gap = 0.2f;
    private readonly Dictionary<string, Solid> solids = [];
    private readonly Dictionary<string, List<Solid>> regions = [];

    /// <param name="path">The table's file.</param>
    /// <param name="names">Tells which solids stand for two sides.</param>
    public SolidTable(string path, PartNames names)
    {
        Names = names;
        var rows = Table.Read(path).Rows.GroupBy(row => row["key"]).ToArray();
        Keys = [.. rows.Select(group => group.Key)];
        foreach (var group in rows)
        {
            solids[group.Key] = Read(group.Key, [.. group]);
            if (group.FirstOrDefault(row => row["op"] == "grid") is { } grid)
            {
                Grids[group.Key] = PointLines.Number(grid["data"]);
            }

            if (!group.Any(row => row["op"] == "of"))
            {
                Whole.Add(solids[group.Key]);
            }
        }
    }

    public PartNames Names { get; }

    /// <summary>In the order of the file.</summary>
    public string[] Keys { get; }

    /// <summary>Keys of solids that are shown, not only used by others.</summary>
    public IEnumerable<string> ShownKeys => Keys.Where(key => key[0] != '@');

    /// <summary>All solids but the pieces of others.</summary>
    public List<Solid> Whole { get; } = [];

    /// <summary>For each piece the body that it is cut from.</summary>
    public Dictionary<string, string> Bodies { get; } = [];

    /// <summary>The sizes of mesh cells where the table gives one.</summary>
    public Dictionary<string, float> Grids { get; } = [];

    public Solid this[string key] => solids[key];

    private Solid Read(string key, Table.Row[] rows)
    {
        Folds folds = default;
        var steps = new List<SolidStep>();
        var region = new List<SolidStep>();
        Table.Row? piece = null;
        foreach (Table.Row row in rows)
        {
            switch (row["op"])
            {
                case "grid":
                    break;
                case "of":
                    piece = row;
                    Bodies[key] = row["data"];
                    break;
                case "fold":
                    float[] numbers = PointLines.Numbers(row["data"]);
                    folds = numbers.Length > 2 ? new Folds(numbers[0], 0, (int)numbers[1], numbers[2], numbers[3]) : new Folds(numbers[0], numbers[1]);
                    break;
                case "in":
                    region.Add(ReadStep(row));
                    break;
                default:
                    steps.Add(ReadStep(row));
                    break;
            }
        }

        return new Solid(piece is null ? steps : [.. Share(key, piece, region), .. steps], folds);
    }

    private SolidStep ReadStep(Table.Row row) => new(
        row["op"].Replace("m", "") switch { "-" => Operation.Cut, "&" => Operation.Keep, _ => Operation.Add },
        row["shape"] == "solid" ? solids[row["data"]] : Shape.Read(row["shape"], row["data"]),
        PointLines.Number(row["blend"]),
        row["op"].Contains('m'));

    /// <summary>The part of the whole body that is left for this piece.</summary>
    private IEnumerable<SolidStep> Share(string key, Table.Row piece, List<SolidStep> region)
    {
        float rounding = PointLines.Number(piece["blend"]);
        List<Solid> earlier = regions.TryGetValue(piece["data"], out List<Solid>? known) ? known : regions[piece["data"]] = [];
        yield return new SolidStep(Operation.Add, solids[piece["data"]]);
        foreach (Solid other in earlier.ToArray())
        {
            yield return new SolidStep(Operation.Cut, new Grown(other, Gap), rounding, IsMirrored: true);
        }

        if (region.Count > 0)
        {
            var own = new Solid(region.Select(step => step with { Blend = 0 }));
            earlier.Add(own);
            yield return new SolidStep(Operation.Keep, new Grown(own, -Gap), rounding, IsMirrored: true);
        }

        if (Names.IsPair(key))
        {
            yield return new SolidStep(Operation.Keep, new HalfSpace(Gap, 0, 0, -1, 0, 0));
        }
    }
}
