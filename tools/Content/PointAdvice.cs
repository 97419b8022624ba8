/*
 * Stops the build when a text on a disease or a lesson concerns an acupoint whose caution mentions
 * pregnancy, yet doesn't mention it itself. Check gathers the names of such points from the table,
 * then goes through both JSON files with Lessons and Warns. PracticeChoice calls it before it
 * writes its own file.
 */
using System.Text.Json.Nodes;

namespace Kelto.Content;

/// <summary>
/// Some acupoints must not be needled or pressed in pregnancy. Who reads about a disease or follows a lesson may never see the
/// point's own card, so their texts have to warn as well.
/// </summary>
internal static class PointAdvice
{
    public const string Courses = "content/server/data/study-courses.json";
    private const string Pregnant = "孕";

    public static void Check(string root)
    {
        HashSet<string> warned = [.. Table.Read(Path.Combine(root, PracticeChoice.Points)).Rows
            .Where(point => point["caution"].Contains(Pregnant, StringComparison.Ordinal)).Select(point => point["chinese"])];
        // Runs only when the names are joined below, so one exception lists diseases and lessons
        // together. Names must match the table's as a whole.
        IEnumerable<string> silent = Read(root, PracticeChoice.Chapters)["diseaseDetail"]!.AsArray()
            .Where(disease => disease!["acupoints"]!.AsArray().Any(point => warned.Contains($"{point}")) && !Warns(disease["result"]!))
            .Select(disease => $"{disease!["name"]}")
            .Concat(Lessons(Read(root, Courses)["wkCourseList"]!)
                .Where(lesson => warned.Contains($"{lesson["title"]}") && !Warns(lesson["lines"]!))
                .Select(lesson => $"{lesson["title"]}"));
        if (string.Join('、', silent) is { Length: > 0 } names)
        {
            throw new InvalidDataException($"these texts name acupoints that pregnant women must avoid, and don't say so: {names}");
        }
    }

    private static JsonNode Read(string root, string file) => JsonNode.Parse(File.ReadAllText(Path.Combine(root, file)))!;

    /// <summary>
    /// One mention at any depth is enough; null values in objects are passed over.
    /// </summary>
    private static bool Warns(JsonNode text) => text switch
    {
        JsonArray list => list.Any(item => Warns(item!)),
        JsonObject part => part.Any(item => item.Value is not null && Warns(item.Value)),
        _ => $"{text}".Contains(Pregnant, StringComparison.Ordinal),
    };

    /// <summary>
    /// An object with an array of lines counts as a lesson and isn't searched further; other
    /// objects and arrays are searched at any depth.
    /// </summary>
    private static IEnumerable<JsonNode> Lessons(JsonNode node) => node switch
    {
        JsonArray list => list.SelectMany(item => Lessons(item!)),
        JsonObject part when part["lines"] is JsonArray => [part],
        JsonObject part => part.Where(item => item.Value is not null).SelectMany(item => Lessons(item.Value!)),
        _ => [],
    };
}
