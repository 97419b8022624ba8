using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// Reads tables of solids. Rows with "of" make a piece: the pieces of one body share it without a gap, each takes what
/// lies in its own region and in none before it.
/// </summary>
public sealed class SolidTable
{
    private const float Gap = 0.1f;

    /// <summary>Begins the keys of solids that were made around the origin to be copied; they stand nowhere themselves.</summary>
    private const string Pattern = "@@";
    private readonly Dictionary<string, Table.Row[]> rowsOf;
    private readonly Dictionary<string, Solid?> solids = [];
    private readonly Dictionary<string, List<Shape>> regions = [];

    /// <param name="path">The table's file.</param>
    /// <param name="names">Tells which solids stand for two sides.</param>
    public SolidTable(string path, PartNames names)
    {
        Names = names;
        rowsOf = Table.Read(path).Rows.GroupBy(row => row["key"]).ToDictionary(group => group.Key, group => group.ToArray());
        Keys = [.. rowsOf.Keys];
        foreach ((string key, Table.Row[] rows) in rowsOf)
        {
            Solid solid = this[key];
            if (Array.Find(rows, row => row["op"] == "grid") is { } grid)
            {
                Grids[key] = PointLines.Number(grid["data"]);
            }

            if (!rows.Any(row => row["op"] == "of") && !key.StartsWith(Pattern, StringComparison.Ordinal))
            {
                Whole.Add(solid.WithoutGaps());
            }
        }
    }

    public PartNames Names { get; }

    /// <summary>In the order of the file.</summary>
    public string[] Keys { get; }

    /// <summary>Keys of solids that are shown, not only used by others.</summary>
    public IEnumerable<string> ShownKeys => Keys.Where(key => key[0] != '@');

    /// <summary>All solids but patterns and the pieces of others, without the gaps between neighbours.</summary>
    public List<Solid> Whole { get; } = [];

    /// <summary>For each piece the body that it is cut from.</summary>
    public Dictionary<string, string> Bodies { get; } = [];

    /// <summary>The height and width of the teeth by which the two sides of a pair fit into each other.</summary>
    public Dictionary<string, (float Height, float Width)> Seams { get; } = [];

    /// <summary>The sizes of mesh cells where the table gives one.</summary>
    public Dictionary<string, float> Grids { get; } = [];

    /// <summary>A solid may use others that stand further down.</summary>
    public Solid this[string key]
    {
        get
        {
            if (solids.TryGetValue(key, out Solid? known))
            {
                return known ?? throw new InvalidDataException($"{key} is made of itself");
            }

            solids[key] = null;
            solids[key] = known = Read(key, rowsOf[key]);
            return known;
        }
    }

    private Solid Read(string key, Table.Row[] rows)
    {
        Folds folds = default;
        var steps = new List<SolidStep>();
        var region = new List<SolidStep>();
        Table.Row? piece = null;
        float[] teeth = [];
        Vector3 middle = default;
        var furrows = new List<(float Depth, Vector4[] Points)>();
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
                case "teeth":
                    teeth = PointLines.Numbers(row["data"]);
                    break;
                case "furrows":
                    middle = PointLines.Read(row["data"])[0][0].Place();
                    break;
                case "furrow":
                    furrows.Add((PointLines.Number(row["blend"]), PointLines.Read(row["data"])[0]));
                    break;
                case "in":
                    region.Add(ReadStep(row));
                    break;
                default:
                    steps.Add(ReadStep(row));
                    break;
            }
        }

        return new Solid(piece is null ? steps : [.. Share(key, piece, region, teeth), .. steps], folds, furrows.Count > 0 ? new Furrows(middle, furrows) : null);
    }

    private SolidStep ReadStep(Table.Row row) => new(
        row["op"].Replace("m", "") switch { "-" => Operation.Cut, "&" => Operation.Keep, "~" => Operation.Press, _ => Operation.Add },
        row["shape"] is "solid" or "copy" ? Known(row["shape"], row["data"]) : Shape.Read(row["shape"], row["data"]),
        PointLines.Number(row["blend"]),
        row["op"].Contains('m'));

    /// <summary>Another solid of the table: as it stands there, some millimetres larger, or copied to another place.</summary>
    private Shape Known(string shape, string data)
    {
        string[] words = data.Split(' ', 2);
        Solid known = this[words[0]];
        return shape == "copy" ? new Copy(known, PointLines.Numbers(words[1]))
            : words.Length == 1 ? known
            : new Grown(known, PointLines.Number(words[1]));
    }

    /// <summary>The part of the whole body that is left for this piece.</summary>
    private IEnumerable<SolidStep> Share(string key, Table.Row piece, List<SolidStep> region, float[] teeth)
    {
        float rounding = PointLines.Number(piece["blend"]);
        List<Shape> earlier = regions.TryGetValue(piece["data"], out List<Shape>? known) ? known : regions[piece["data"]] = [];
        yield return new SolidStep(Operation.Add, this[piece["data"]]);
        foreach (Shape other in earlier.ToArray())
        {
            yield return new SolidStep(Operation.Cut, new Grown(other, Gap), rounding, IsMirrored: true);
        }

        if (region.Count > 0)
        {
            Shape own = new Solid(region.Select(step => step with { Blend = 0 }));
            own = teeth.Length > 0 ? new Toothed(own, teeth[0], teeth[1]) : own;
            earlier.Add(own);
            yield return new SolidStep(Operation.Keep, new Grown(own, -Gap), rounding, IsMirrored: true);
        }

        if (Names.IsPair(key))
        {
            Shape half = new HalfSpace(Gap, 0, 0, -1, 0, 0);
            if (region.Count == 0 && teeth.Length > 0)
            {
                Seams[key] = (teeth[0], teeth[1]);
                half = new Toothed(half, teeth[0], teeth[1]);
            }

            yield return new SolidStep(Operation.Keep, half);
        }
    }
}
