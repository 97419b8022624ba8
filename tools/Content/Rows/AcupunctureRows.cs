/*
 * Writes the rows for meridians, for groups of points and for the contents that show them. The
 * static Write leads: it reads the points once and hands the same Acupoint objects to each later
 * step, so lines and search speak of the same points. The private Write(points) builds the lines
 * from meridians, extra points and groups, adds a row for each line and its points, then resolves
 * the contents of acupuncture.tsv to lines by id. The finished lines go back to the static Write,
 * which needs them to tell the search what each point opens.
 */
using Kelto.Content.Modelling;

namespace Kelto.Content;

/// <summary>A meridian, or points that are shown together like one.</summary>
/// <param name="Id">The program finds a meridian's lines by it.</param>
/// <param name="Number">Of its own content.</param>
/// <param name="Short">What its button says.</param>
public sealed record AcuLine(int Id, string Number, string Type, string Name, string Short)
{
    /// <summary>Its own points: they stand in menus.</summary>
    public Acupoint[] Points { get; init; } = [];

    /// <summary>Points of others that it passes.</summary>
    public string[] Crossings { get; init; } = [];

    /// <summary>Further cells of its row.</summary>
    public (string Column, object? Value)[] Cells { get; init; } = [];

    /// <summary>Its own points lie on a line; those of a group don't.</summary>
    public bool IsMeridian => Type == AcupunctureRows.Meridian;

    /// <summary>
    /// A column that the line lacks gives an empty text, because the default tuple holds null; so
    /// does a value that isn't a string.
    /// </summary>
    public string Cell(string column) => Cells.FirstOrDefault(cell => cell.Column == column).Value as string ?? "";
}

/// <summary>Meridians, groups of points, and the contents that show them.</summary>
public sealed class AcupunctureRows(string root, Body body, RowWriter rows)
{
    /// <summary>
    /// Serves both as the type written to the row and as the test behind IsMeridian, so a change
    /// alters both.
    /// </summary>
    public const string Meridian = "JingMai";
    private const int ExtraPointsId = 44; // fixed: the points without a line
    private const string ExtraPoints = "经外奇穴";

    /// <summary>Covers points of the groin while the skin shows.</summary>
    private const string Shorts = "PF_PEWA_ZheDang";

    private const string DeepFrontLine = "ACUJL007";

    /// <summary>
    /// Keyed by ball, not by code: a point is looked up through its Ball, the one of its first
    /// spot.
    /// </summary>
    private readonly Dictionary<string, Table.Row> surroundings = Table.Read(PointSurroundings.PathIn(root)).Rows.ToDictionary(row => row["ball"]);

    /// <summary>
    /// The place in this list makes the content number: the first name gives AA0100001N, the last,
    /// at index 13, gives AA0100014N. Moving a name renumbers its content, and the names must equal
    /// those in meridians.tsv.
    /// </summary>
    private static readonly string[] names =
    [
        "手太阴肺经", "手阳明大肠经", "足阳明胃经", "足太阴脾经", "手少阴心经", "手太阳小肠经", "足太阳膀胱经", "足少阴肾经", "手厥阴心包经",
        "手少阳三焦经", "足少阳胆经", "足厥阴肝经", "任脉", "督脉",
    ];

    /// <summary>The content that shows a meridian alone.</summary>
    public static string NumberOf(string meridian) => meridian == ExtraPoints ? "ACUQW001" : $"AA01000{Array.IndexOf(names, meridian) + 1:00}N";

    public static void Write(string root, Body body, RowWriter rows, SearchRows search)
    {
        var points = new AcupointRows(root, rows);
        var sections = new SectionRows(root);
        points.Write(sections.OfPoints);
        AcuLine[] lines = new AcupunctureRows(root, body, rows).Write(points.All);
        WriteSearch(search, lines, points.All);
        EarAreaRows.Write(rows, points.All);
        BodyMarkRows.Write(root, rows);
        sections.Write(body, rows);
        AcupointFilms.WriteRows(root, rows, points.All);
    }

    /// <summary>A search opens the content of the point's own meridian or group.</summary>
    private static void WriteSearch(SearchRows search, AcuLine[] lines, Acupoint[] points)
    {
        foreach (Acupoint point in points)
        {
            // The first line that holds the point wins. Meridians stand before groups, so a point
            // that is in both opens its meridian. A point in no line at all ends the build with an
            // exception.
            search.WriteAcupoint(point, lines.First(line => line.Points.Contains(point)));
        }
    }

    private AcuLine[] Write(Acupoint[] points)
    {
        // The order matters to WriteSearch, which takes the first match.
        AcuLine[] lines = [.. Meridians(points), Extra(points), .. Groups(points)];
        Array.ForEach(lines, Write);
        // Ids must differ across all three sources: meridians count up from 1, the extra points
        // have their fixed id, and groups bring theirs from the table. A repeated id throws here.
        // The keys are texts so that they match the split cell below.
        var byId = lines.ToDictionary(line => $"{line.Id}");
        // Several rows may share a number; the name in the first of them counts.
        Dictionary<string, string> nouns = Read("nouns").DistinctBy(noun => noun["number"]).ToDictionary(noun => noun["number"], noun => noun["name"]);
        foreach (Table.Row content in Read("acupuncture"))
        {
            WriteContent(content, nouns[content["number"]], [.. content["lines"].Split(',').Select(id => byId[id])]);
        }

        return lines;
    }

    private Table.Row[] Read(string table) => Table.Read(Path.Combine(root, $"content/rows/{table}.tsv")).Rows;

    private IEnumerable<AcuLine> Meridians(Acupoint[] points)
    {
        Dictionary<string, Table.Row> texts = Read("meridian-texts").ToDictionary(row => row["code"]);
        Table.Row[] lines = Table.Read(Path.Combine(root, "content/body/meridians.tsv")).Rows;
        for (int i = 0; i < lines.Length; i++)
        {
            string name = lines[i]["chinese"];
            Table.Row text = texts[lines[i]["code"]];
            Acupoint[] own = [.. points.Where(point => point.Meridian == name)];
            // The id is the row's place in meridians.tsv, while the number follows the list of
            // names. Reordering that file therefore changes which lines the ids in acupuncture.tsv
            // mean, but not the content numbers.
            yield return new AcuLine(i + 1, NumberOf(name), Meridian, name, text["short"])
            {
                Points = own,
                Crossings = [.. points.Where(point => point.Meridian != name && MeridianNames.Crosses(point.Row["special"], name)).Select(point => point.Ball)],
                Cells =
                [
                    ("noun_desc", lines[i]["course"]), ("zhuzhi", lines[i]["indication"]), ("neibuxunxun", $"{text["organs"]},NeiXing_{lines[i]["code"]}"),
                    ("huangdineijing", text["classic"]), ("binghou", text["signs"]), ("gejue", text["verse"]), ("fenbu", text["spread"]),
                    ("yincangzhedang", string.Join(",", MusclesOver(own).Prepend(Shorts))),
                ],
            };
        }
    }

    private static AcuLine Extra(Acupoint[] points) => new(ExtraPointsId, NumberOf(ExtraPoints), "qx", ExtraPoints, "奇穴")
    {
        Points = [.. points.Where(point => point.Meridian == ExtraPoints)],
        Cells = [("noun_desc", "经外奇穴是十四经穴以外、有固定名称和位置的腧穴。")],
    };

    private IEnumerable<AcuLine> Groups(Acupoint[] points) => Read("point-groups").Select(group =>
    {
        string[] codes = group["points"].Split(',', StringSplitOptions.RemoveEmptyEntries);
        // A code that ends in a digit means just that point; any other is a prefix that a digit
        // must follow, unless it ends in "-". So "A" takes "A7" but not "AB7", while "A-" takes
        // "A-B7" too.
        bool Has(Acupoint point, string code) => char.IsDigit(code[^1])
            ? point.Code == code
            : point.Code.StartsWith(code, StringComparison.Ordinal) && (code[^1] == '-' || char.IsDigit(point.Code[code.Length]));
        // Points follow the order of the codes in the cell, so that order reaches the menus. A
        // point that two codes match stands here twice; Write(line) drops the repeat from its
        // rows.
        return new AcuLine(group.Number("id"), group["number"], group["type"], group["name"], group["short"])
        {
            Points = [.. codes.SelectMany(code => points.Where(point => Has(point, code)))],
            Cells =
            [
                ("noun_desc", group["about"]), ("yundonggongneng", group["motion"]), ("zishigongneng", group["posture"]),
                ("linchuangwenti", group["clinic"]), .. PartsOf(group),
            ],
        };
    });

    /// <summary>Where each kind of line has its parts.</summary>
    private IEnumerable<(string Column, object? Value)> PartsOf(Table.Row group)
    {
        string parts = group["parts"];
        string muscles = string.Join(",", Muscles(group["muscles"]));
        // The type decides which columns the row gets; other types add none. Muscles are given in
        // the table as text keys and written as part names, whereas parts are passed on as they
        // stand.
        return group["type"] switch
        {
            "LuoMai" => [("luomai", parts)],
            "JingBie" => [("jingbie", parts)],
            "PiBu" => [("pibu", parts)],
            "JingJin" => [("jingjing", muscles)],
            "AnatomyTrain" => [("line_model_list", parts), ("line_hight_model_list", parts + "_Cu"), ("jiepou", muscles), ("neibuxunxun", group["number"] == DeepFrontLine ? muscles : "")],
            _ => [],
        };
    }

    /// <summary>The parts of muscles, on both sides.</summary>
    private IEnumerable<string> Muscles(string keys)
    {
        string[] wanted = keys.Split(',');
        // Sides and pieces of a muscle share one text key, so a single key brings them all, in the
        // order of the body.
        return body.Parts.Where(part => part.IsMuscle && wanted.Contains(body.TextKey(part))).Select(part => part.Name);
    }

    /// <summary>The outermost muscles that the needles of some points pass: without them one sees what lies deeper.</summary>
    private IEnumerable<string> MusclesOver(Acupoint[] points)
    {
        // Only the first muscle listed around each point's first ball counts; an empty cell gives
        // an empty name.
        HashSet<string> near = [.. points.SelectMany(point => surroundings[point.Ball]["muscle"].Split(',').Take(1))];
        // From part names to keys and back: a muscle found on one side only is thereby hidden on
        // both, with all its pieces. The layer is tested just for the muscle that was found, not
        // for the pieces its key adds.
        HashSet<string> keys = [.. body.Parts.Where(part => part.Layer == 1 && near.Contains(part.Name)).Select(body.TextKey)];
        return body.Parts.Where(part => part.IsMuscle && keys.Contains(body.TextKey(part))).Select(part => part.Name);
    }

    private void Write(AcuLine line)
    {
        // Only a meridian's own balls get "#1". With own points A and B and a crossing C the list
        // is "A#1,B#1,C"; a group of A and B gives "A,B".
        IEnumerable<string> balls = line.Points.Select(point => point.Ball).Distinct().Select(ball => line.IsMeridian ? ball + "#1" : ball).Concat(line.Crossings);
        rows.Add(
            "acu_jl_buwei",
            [
                ("jl_id", line.Id), ("jl_no", line.Number), ("type", line.Type), ("jl_name", line.Name), ("label_a", line.Short),
                ("qiu_list", string.Join(",", balls)), .. line.Cells,
            ]);
        // Crossings get no row here, as they belong to other lines.
        foreach (Acupoint point in line.Points.Distinct())
        {
            rows.Add("acu_noun_submodel", new
            {
                id = $"{rows.NextId("acu_noun_submodel")}", no = line.Number, qiu = point.Ball, zhen = point.Needle, mingpai = point.Plate,
            });
        }
    }

    private void WriteContent(Table.Row content, string name, AcuLine[] lines)
    {
        // A "System" menu offers the lines themselves, such as "44#奇穴"; any other offers the
        // points of all its lines, line after line.
        rows.Add("acu_noun", new
        {
            noun_no = content["number"],
            noun_name = name,
            jl_list = content["lines"],
            menu_type = content["menu"],
            menu_list = string.Join(",", content["menu"] == "System"
                ? lines.Select(line => $"{line.Id}#{line.Short}")
                : lines.SelectMany(line => line.Points).Select(point => $"{point.Ball}#{point.Name}")),
        });
        // One row ties the content to each of its lines: group_no is the content's number, noun_no
        // the line's own. The last two cells repeat what the line's row holds and stay empty for
        // lines without them.
        foreach (AcuLine line in lines)
        {
            rows.Add("acu_group", new
            {
                id = $"{rows.NextId("acu_group")}",
                group_no = content["number"],
                group_name = name,
                noun_no = line.Number,
                noun_name = line.Name,
                label_a = line.Short,
                neibuxunxun = line.Cell("neibuxunxun"),
                yincangzhedang = line.Cell("yincangzhedang"),
            });
        }
    }
}
