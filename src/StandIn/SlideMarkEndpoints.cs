using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The views behind model pictures on slides: those of the courseware that is installed.</summary>
internal static class SlideMarkEndpoints
{
    public static void Map(WebApplication app, Sample sample) => app.OnGet("/ultimate/app/bookmark/getPPTMark", ask =>
    {
        string[] wanted = ask["markNos"].Split(',');
        string folder = Path.Combine(sample.Content, "courseware", "sample", "Data");
        return Answer.Ok(new { list = Directory.GetFiles(folder).Where(file => wanted.Contains(Path.GetFileName(file))).Select(Read).ToArray() });
    });

    private static JsonObject Read(string file)
    {
        JsonNode record = JsonNode.Parse(File.ReadAllText(file))!;
        return new JsonObject
        {
            ["mark_type"] = record["sceneType"]?.DeepClone(),
            ["mark_data"] = record["mkdata"]?.DeepClone() ?? "",
            ["content"] = record["content"]?.DeepClone(),
            ["markId"] = Path.GetFileName(file),
        };
    }
}
