using System.Globalization;
using System.Numerics;
using Kelto.Content.Modelling;

namespace Kelto.Content;

/// <summary>Acupoints with their texts, and what the finished body tells about each.</summary>
public sealed class AcupointRows
{
    /// <summary>What is seen around a point that a search leads to, in metres.</summary>
    private const float SeenHeight = 0.42f;
    private const float SeenOfEar = 0.3f;

    /// <summary>The points of the meridians first: of two points with one name the search takes the first.</summary>
    private static readonly string[] tables = ["acupoints", "dong-points", "ear-points", "train-points"];

    private readonly RowWriter rows;
    private readonly Dictionary<string, Table.Row> surroundings;

    public AcupointRows(string root, RowWriter rows)
    {
        this.rows = rows;
        surroundings = Table.Read(PointSurroundings.PathIn(root)).Rows.ToDictionary(row => row["ball"]);
        All = [.. tables.SelectMany(table => Read(Table.Read(Path.Combine(root, $"content/body/{table}.tsv")).Rows, table))];
    }

    /// <summary>Each point once, with all its spots.</summary>
    public Acupoint[] All { get; }

    /// <summary>A point's ball is its name in pinyin. Of two points with one name the later keeps it, the others add their code.</summary>
    public static Dictionary<Table.Row, string> Names(Table.Row[] points)
    {
        var last = points.GroupBy(point => point["pinyin"]).ToDictionary(same => same.Key, same => same.Last());
        return points.ToDictionary(
            point => point,
            point => last[point["pinyin"]] == point ? point["pinyin"] : $"{point["pinyin"]}_{point["code"].Replace('-', '_')}");
    }

    /// <summary>The spots of each point, first the one whose ball has the point's plain name.</summary>
    public static IEnumerable<Table.Row[]> Points(Table.Row[] points, Dictionary<Table.Row, string> balls) => points
        .GroupBy(point => point["code"].Split('_')[0])
        .Select(spots => spots.OrderBy(spot => balls[spot] != spot["pinyin"]).ToArray());

    public void Write(IReadOnlyDictionary<string, string> sections)
    {
        foreach (Acupoint point in All)
        {
            foreach ((string ball, Table.Row spot) in point.Spots)
            {
                Write(point, ball, spot, sections.GetValueOrDefault(point.Code, ""));
            }
        }
    }

    private static IEnumerable<Acupoint> Read(Table.Row[] all, string table)
    {
        Dictionary<Table.Row, string> balls = Names(all);
        return Points(all, balls).Select(spots => new Acupoint([.. spots.Select(spot => (balls[spot], spot))], table));
    }

    private void Write(Acupoint point, string ball, Table.Row spot, string section)
    {
        Table.Row near = surroundings[ball];
        rows.Add("acu_submodel", new
        {
            id = $"{rows.NextId("acu_submodel")}",
            name = spot["chinese"],
            acu_name = spot["chinese"],
            code = point.Code,
            qiu = ball,
            zhen = ball + point.NeedleEnding,
            mingpai = point.Plate,
            zhouwei = string.Join(",", new[] { near["bone"], near["muscle"] }.Where(list => list.Length > 0)),
            acu_camera = ViewOf(near, point.IsOfEar ? SeenOfEar : SeenHeight),
            is_jinxue = point.Code.StartsWith("EX", StringComparison.Ordinal) ? "0" : "1",
            pilin_jirou = near["muscle"],
            pilin_shenjin = near["nerve"],
            pilin_jinmai = near["vein"],
            pilin_dongmai = near["artery"],
            cutmodel_list = near["muscle"],
            poumian_no = section,
            poumian_rgb_no = "",
            guijing = spot["meridian"],
            dingwei = spot["location"],
            zhuzhi = spot["indication"],
            caozuo = string.Join("。", new[] { spot["method"], spot["caution"] }.Where(text => text.Length > 0)),
            texing = spot["special"],
            quxue = "",
            bieming = spot["alias"],
            peiwu = spot["combine"],
            wenxian = "",
        });
    }

    private static string ViewOf(Table.Row near, float height)
    {
        float Metres(string column) => float.Parse(near[column], CultureInfo.InvariantCulture);
        return FirstView.OfPlace(new Vector3(Metres("x"), Metres("y"), Metres("z")), near.Number("yaw"), near.Number("pitch"), height);
    }
}

/// <summary>A point as lists name it.</summary>
/// <param name="Spots">Its rows with their balls; most points have one.</param>
/// <param name="Table">The file under content/body that tells of it.</param>
public sealed record Acupoint((string Ball, Table.Row Row)[] Spots, string Table)
{
    /// <summary>The object by which the program knows it.</summary>
    public string Ball => Spots[0].Ball;

    public Table.Row Row => Spots[0].Row;

    public string Name => Row["chinese"];

    public string Meridian => Row["meridian"];

    /// <summary>Without the number of a spot.</summary>
    public string Code => Row["code"].Split('_')[0];

    public string Plate => Ball + "_MingPai";

    /// <summary>Needles of the ear are called like their balls, which leads to the areas of the ear.</summary>
    public string NeedleEnding => IsOfEar ? "" : "_Zhen";

    public string Needle => Ball + NeedleEnding;

    public bool IsOfEar => Table == "ear-points";
}
