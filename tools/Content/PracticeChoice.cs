using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Kelto.Content.Modelling;

namespace Kelto.Content;

/// <summary>
/// The questions from which users put a practice of their own together: one for each acupoint, by meridian. Those of the chapters
/// are taken as they are. For the others the table of points tells how deep and at which angle a needle goes in; points without
/// it can only be located.
/// </summary>
public static class PracticeChoice
{
    private const int FirstNeedling = 60_000;
    private const int FirstLocating = 70_000;
    internal const string Points = "content/body/acupoints.tsv";
    internal const string Chapters = "content/server/data/study-diseases.json";

    private static readonly JsonSerializerOptions readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private static readonly string[] needles = ["0.5", "1", "1.5", "2"];

    public static void Build(string root, string target)
    {
        PointAdvice.Check(root);
        Directory.CreateDirectory(Path.Combine(target, "study"));
        File.WriteAllText(Path.Combine(target, "study/study-practice.json"), Make(root).ToJsonString(readable));
    }

    private static JsonObject Make(string root)
    {
        Table.Row[] points = [.. Table.Read(Path.Combine(root, Points)).Rows.Where(point => point["pinyin"].Length > 0)];
        string[] meridians = [.. Table.Read(Path.Combine(root, "content/body/meridians.tsv")).Rows.Select(meridian => meridian["chinese"])];
        Dictionary<(string, string), JsonNode> asked = JsonNode.Parse(File.ReadAllText(Path.Combine(root, Chapters)))!["questionList"]!.AsArray()
            .Where(question => $"{question!["code"]}".Length > 0)
            .ToDictionary(question => ($"{question!["questionType"]}", $"{question["code"]}"), question => question!);
        JsonArray Groups(string type, int first, Func<Table.Row, string?> correct) =>
        [
            .. meridians.Select(meridian => new JsonObject
            {
                ["label"] = meridian.Length > 3 ? meridian[3..] : meridian,
                ["questions"] = new JsonArray(
                [
                    .. points.Index().Where(point => point.Item["meridian"] == meridian && correct(point.Item) is not null)
                        .Select(point => Asked(asked, type, point.Item, correct(point.Item)!)?.DeepClone()
                            ?? Question(type, first + point.Index, point.Item, correct(point.Item)!)),
                ]),
            }),
        ];
        return new JsonObject
        {
            ["AcuPoint"] = Groups("AcuPoint", FirstNeedling, Answer),
            ["AcuPuncture"] = Groups("AcuPuncture", FirstLocating, static point => point["pinyin"]),
        };
    }

    /// <summary>The chapters' own question, whose right answer must be the one that the point's card teaches.</summary>
    private static JsonNode? Asked(Dictionary<(string, string), JsonNode> asked, string type, Table.Row point, string correct)
    {
        JsonNode? question = asked.GetValueOrDefault((type, point["code"]));
        if (question is not null && type == "AcuPoint" && !JsonNode.DeepEquals(JsonNode.Parse($"{question["correct"]}"), JsonNode.Parse(correct)))
        {
            throw new InvalidDataException($"question {question["id"]} on {point["chinese"]} answers {question["correct"]}, the point's card {correct}");
        }

        return question;
    }

    private static JsonObject Question(string type, int id, Table.Row point, string correct) => new()
    {
        ["id"] = id,
        ["title"] = point["chinese"],
        ["correct"] = correct,
        ["chapterId"] = 0,
        ["questionRange"] = point["meridian"],
        ["questionAnalysis"] = type == "AcuPoint"
            ? string.Concat(new[] { Method(point["method"]), point["caution"], point["location"] }.Where(text => text.Length > 0).Select(text => text + "。"))
            : point["location"] + "。",
        ["appId"] = Region(point),
        ["questionType"] = type,
        ["code"] = point["code"],
    };

    /// <summary>
    /// The point with its depth and angles, and the shortest needle of which a part stays outside. None when even the longest one
    /// is too short, or when one depth doesn't tell all.
    /// </summary>
    private static string? Answer(Table.Row point)
    {
        Needling needling = Needling.Read(point["method"]);
        return Depth(needling) is not var (least, most) || needling.Angles.Length == 0 || !Needling.HasOneDepth(point["method"]) ? null : new JsonObject
        {
            ["correctPoint"] = point["pinyin"],
            ["spec"] = Array.Find(needles, needle => Needling.Cun(needle) > Needling.Cun(most)),
            ["depth"] = least == most ? least : $"{least}-{most}",
            ["trick"] = string.Join(',', needling.Angles.Select(angle => (int)angle)),
        }.ToJsonString();
    }

    /// <summary>How deep a needle of the practice goes: no needle goes in up to its handle, whatever the point allows.</summary>
    private static (string Least, string Most)? Depth(Needling needling)
    {
        (string least, string most) = (needling.Least, needling.Most);
        bool isTooDeep = needling.IsNeedled && Needling.Cun(most) >= Needling.Cun(needles[^1]);
        return !needling.IsNeedled || (isTooDeep && Needling.Cun(least) >= Needling.Cun(needles[^2])) ? null : (least, isTooDeep ? needles[^2] : most);
    }

    /// <summary>The method as the practice asks for it.</summary>
    private static string Method(string text) => Depth(Needling.Read(text)) is var (least, most) && least != most ? Needling.WithDepth(text, least, most) : text;

    /// <summary>The view in which the point is seen best.</summary>
    private static string Region(Table.Row point)
    {
        string code = point["code"];
        float height = PointLines.Number(point["y"]);
        return height switch
        {
            > 1450 => "ACULX006",
            < 870 when Math.Abs(PointLines.Number(point["x"])) < 250 => code[..2] is "SP" or "KI" or "LR" ? "ACULX003" : "ACULX002",
            _ when code[..2] is "LU" or "HT" or "PC" or "LI" or "TE" or "SI" => "ACULX001",
            _ when PointLines.Number(point["z"]) < 0 => "ACULX005",
            > 1200 => "ACULX001",
            _ => "ACULX004",
        };
    }
}
