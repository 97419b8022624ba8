using System.Globalization;
using System.Numerics;
using Kelto.Content.Modelling;

namespace Kelto.Content;

/// <summary>Acupoints with their texts, and what the finished body tells about each.</summary>
public sealed class AcupointRows
{
    /// <summary>What is seen around a point that a search leads to, in metres.</summary>
    private const float SeenHeight = 0.42f;

    private readonly RowWriter rows;
    private readonly Dictionary<string, Table.Row> surroundings;
    private readonly Dictionary<Table.Row, string> balls;

    public AcupointRows(string root, RowWriter rows)
    {
        this.rows = rows;
        Table.Row[] all = Table.Read(Path.Combine(root, "content/body/acupoints.tsv")).Rows;
        surroundings = Table.Read(PointSurroundings.PathIn(root)).Rows.ToDictionary(row => row["ball"]);
        balls = Names(all);
        All = [.. Points(all, balls).Select(spots => new Acupoint(balls[spots[0]], spots))];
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

    public void Write(SearchRows search)
    {
        foreach (Acupoint point in All)
        {
            Array.ForEach(point.Spots, Write);
        }

        foreach (Acupoint point in All)
        {
            search.WriteAcupoint(point.Name, point.Row["alias"], point.Row["pinyin"], point.Ball, AcupunctureRows.NumberOf(point.Meridian), point.Meridian);
        }
    }

    private void Write(Table.Row spot)
    {
        string ball = balls[spot];
        Table.Row near = surroundings[ball];
        rows.Add("acu_submodel", new
        {
            id = $"{rows.NextId("acu_submodel")}",
            name = spot["chinese"],
            acu_name = spot["chinese"],
            code = spot["code"].Split('_')[0],
            qiu = ball,
            zhen = ball + "_Zhen",
            mingpai = balls.First(other => other.Key["code"].Split('_')[0] == spot["code"].Split('_')[0]).Value + "_MingPai",
            zhouwei = string.Join(",", new[] { near["bone"], near["muscle"] }.Where(list => list.Length > 0)),
            acu_camera = ViewOf(near),
            is_jinxue = spot["code"].StartsWith("EX", StringComparison.Ordinal) ? "0" : "1",
            pilin_jirou = near["muscle"],
            pilin_shenjin = near["nerve"],
            pilin_jinmai = near["vein"],
            pilin_dongmai = near["artery"],
            cutmodel_list = near["muscle"],
            poumian_no = "",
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

    private static string ViewOf(Table.Row near)
    {
        float Metres(string column) => float.Parse(near[column], CultureInfo.InvariantCulture);
        return FirstView.OfPlace(new Vector3(Metres("x"), Metres("y"), Metres("z")), near.Number("yaw"), near.Number("pitch"), SeenHeight);
    }
}

/// <summary>A point as lists name it.</summary>
/// <param name="Ball">The object by which the program knows it.</param>
/// <param name="Spots">Its rows; most points have one.</param>
public sealed record Acupoint(string Ball, Table.Row[] Spots)
{
    public Table.Row Row => Spots[0];

    public string Name => Row["chinese"];

    public string Meridian => Row["meridian"];

    /// <summary>Without the number of a spot.</summary>
    public string Code => Row["code"].Split('_')[0];
}
