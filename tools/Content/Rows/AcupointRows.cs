namespace Kelto.Content;

/// <summary>Meridians, their acupoints, and the products that show them.</summary>
public static class AcupointRows
{
    private const int ExtraPointsId = 44; // fixed: the points without a line
    private const string ExtraPoints = "经外奇穴";

    /// <summary>The content that shows several meridians, and the kind of its menu.</summary>
    private static readonly (string Number, string Name, string Menu)[] products =
    [
        ("QX101", "经络与腧穴", "multiple"), ("QX101PLUS", "全身经络", "multiple"), ("QX103", "常用腧穴", "point"),
        ("ACUBW001", "全部腧穴", "point"), ("ACUXT001", "经络系统", "System"), ("ACUJL001", "肌肉链", "anatomytrain"),
    ];

    public static void Write(string root, RowWriter rows, SearchRows search)
    {
        Table.Row[] points = Table.Read(Path.Combine(root, "content/body/acupoints.tsv")).Rows;
        Table.Row[] lines = Table.Read(Path.Combine(root, "content/body/meridians.tsv")).Rows;
        Dictionary<Table.Row, string> balls = Names(points);
        Meridian[] meridians =
        [
            .. lines.Select((line, i) => new Meridian(i + 1, $"AA01000{i + 1:00}N", line["chinese"], line["course"], line["indication"])),
            new(ExtraPointsId, "ACUQW001", ExtraPoints, "经外奇穴是十四经穴以外、有固定名称和位置的腧穴。", ""),
        ];
        foreach (Meridian meridian in meridians)
        {
            Table.Row[] own = [.. points.Where(point => point["meridian"] == meridian.Name)];
            WriteMeridian(rows, meridian, own.Select(point => balls[point]));
            foreach (Table.Row point in own)
            {
                WritePoint(rows, meridian, point, balls[point]);
                if (point == own.First(same => same["chinese"] == point["chinese"]))
                {
                    search.WriteAcupoint(point["chinese"], point["alias"], point["pinyin"], balls[point], meridian.Number, meridian.Name);
                }
            }
        }

        WriteProducts(rows, meridians);
    }

    /// <summary>
    /// A point's ball is its name in pinyin. Of two points with one name the later keeps it, the others add their code.
    /// </summary>
    public static Dictionary<Table.Row, string> Names(Table.Row[] points)
    {
        var last = points.GroupBy(point => point["pinyin"]).ToDictionary(same => same.Key, same => same.Last());
        return points.ToDictionary(
            point => point,
            point => last[point["pinyin"]] == point ? point["pinyin"] : $"{point["pinyin"]}_{point["code"].Replace('-', '_')}");
    }

    private static void WriteMeridian(RowWriter rows, Meridian meridian, IEnumerable<string> balls) => rows.Add("acu_jl_buwei", new
    {
        jl_id = meridian.Id,
        jl_no = meridian.Number,
        type = meridian.Id == ExtraPointsId ? "qx" : "jl",
        jl_name = meridian.Name,
        label_a = meridian.Name,
        noun_desc = meridian.Course,
        zhuzhi = meridian.Indication,
        qiu_list = string.Join(",", balls.Select(ball => meridian.Id == ExtraPointsId ? ball : ball + "#1")),
    });

    private static void WritePoint(RowWriter rows, Meridian meridian, Table.Row point, string ball)
    {
        string id = $"{rows.NextId("acu_submodel")}";
        (string needle, string plate) = ($"{ball}_Zhen", $"{ball}_MingPai");
        rows.Add("acu_submodel", new
        {
            id,
            name = point["chinese"],
            acu_name = point["chinese"],
            code = point["code"],
            qiu = ball,
            zhen = needle,
            mingpai = plate,
            is_jinxue = "",
            poumian_no = "",
            poumian_rgb_no = "",
            guijing = meridian.Name,
            dingwei = point["location"],
            zhuzhi = point["indication"],
            caozuo = string.Join("。", new[] { point["method"], point["caution"] }.Where(text => text.Length > 0)),
            texing = point["special"],
            quxue = "",
            bieming = point["alias"],
            peiwu = point["combine"],
            wenxian = "",
        });
        rows.Add("acu_noun_submodel", new { id, no = meridian.Number, qiu = ball, zhen = needle, mingpai = plate });
    }

    private static void WriteProducts(RowWriter rows, Meridian[] meridians)
    {
        foreach (Meridian meridian in meridians)
        {
            rows.Add("acu_noun", new
            {
                noun_no = meridian.Number, noun_name = meridian.Name, jl_list = $"{meridian.Id}", menu_type = "jl", menu_list = "",
            });
        }

        foreach ((string number, string name, string menu) in products)
        {
            string all = string.Join(",", meridians.Select(meridian => meridian.Id));
            rows.Add("acu_noun", new { noun_no = number, noun_name = name, jl_list = all, menu_type = menu, menu_list = "" });
            foreach (Meridian meridian in meridians)
            {
                rows.Add("acu_group", new
                {
                    id = $"{rows.NextId("acu_group")}",
                    group_no = number,
                    group_name = name,
                    noun_no = meridian.Number,
                    noun_name = meridian.Name,
                    label_a = meridian.Name,
                });
            }
        }
    }

    private sealed record Meridian(int Id, string Number, string Name, string Course, string Indication);
}
