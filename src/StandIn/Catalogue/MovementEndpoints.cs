using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Exercises and yoga poses as the catalogue shows them, with the filters above them.</summary>
internal static class MovementEndpoints
{
    public static void Map(WebApplication app, Sample sample)
    {
        app.OnGet("/corvalis/app/moudleclassify/treeList", ask => Answer.Ok(new { treeList = Filters(sample, ask["module"]) }));
        app.OnGet("/corvalis/app/kfanimation/list", ask => Answer.Page(Exercises(sample, ask), ask));
        app.OnGet("/corvalis/app/ygasana/pageList", ask => Answer.Page(Poses(sample, ask), ask));
    }

    private static JsonNode Filters(Sample sample, string module)
    {
        JsonObject seed = sample.Seed("catalogue");
        return module switch
        {
            "选择动作" => sample.Seed("actions")["treeList"]?.DeepClone() ?? new JsonArray(),
            "瑜伽" => new JsonArray(new JsonObject { ["fyValue"] = module, ["children"] = Filters(seed["yogaFilters"]!.AsObject(), AllPoses(sample)) }),
            _ => Filters(seed["sportsFilters"]!.AsObject(), Actions(sample)),
        };
    }

    /// <summary>Each filter offers the values that some record has.</summary>
    private static JsonArray Filters(JsonObject names, IEnumerable<JsonObject> records) =>
    [
        .. names.Select(name => (JsonNode)new JsonObject
        {
            ["fyParam"] = name.Key,
            ["fyValue"] = name.Value!.ToString(),
            ["children"] = new JsonArray([.. records.Select(record => Text(record, name.Key)).Where(value => value.Length > 0).Distinct()
                .Select(value => new JsonObject { ["fyValue"] = value })]),
        }),
    ];

    private static IEnumerable<JsonObject> Exercises(Sample sample, Ask ask)
    {
        JsonObject seed = sample.Seed("catalogue");
        HashSet<string> muscles = [.. ask["muscles"].Split(',', StringSplitOptions.RemoveEmptyEntries)];
        return Actions(sample)
            .Where(action => Fits(action, seed["sportsFilters"]!.AsObject(), ask))
            .Where(action => muscles.Count == 0 || action["muscles"] is JsonArray own && own.Any(part => muscles.Contains(part!.ToString())))
            .Select(action => new JsonObject
            {
                ["amName"] = Text(action, "animationName"),
                ["buwei"] = $"{Text(action, "bodyPart")}、{Text(action, "joint")}",
                ["iconUrl"] = Sample.Address(Text(action, "iconUrl")),
                ["amNo"] = (seed["scenes"]![Text(action, "animationName")] ?? seed["regions"]![Text(action, "bodyPart")])?.ToString(),
            });
    }

    private static IEnumerable<JsonObject> Poses(Sample sample, Ask ask) =>
        AllPoses(sample).Where(pose => Fits(pose, sample.Seed("catalogue")["yogaFilters"]!.AsObject(), ask));

    /// <summary>A pose has the picture and the region of the exercise that is like it.</summary>
    private static JsonObject[] AllPoses(Sample sample)
    {
        JsonObject seed = sample.Seed("catalogue");
        Dictionary<string, JsonObject> actions = Actions(sample).ToDictionary(action => Text(action, "animationNo"));
        return [.. seed["yoga"]!.AsArray().Select(pose =>
        {
            JsonObject whole = pose!.DeepClone().AsObject();
            JsonObject? like = actions.GetValueOrDefault(Text(whole, "like"));
            whole["iconUrl"] = Sample.Address(Text(like, "iconUrl"));
            whole["bodyPart"] = Text(like, "bodyPart");
            whole["asanaNo"] ??= seed["regions"]![Text(like, "bodyPart")]?.ToString();
            return whole;
        })];
    }

    private static JsonObject[] Actions(Sample sample) =>
        [.. sample.Seed("actions")["actions"]!.AsArray().OfType<JsonObject>().Where(action => Text(action, "animationNo").Length > 0)];

    private static bool Fits(JsonObject record, JsonObject filters, Ask ask) =>
        filters.All(filter => ask[filter.Key].Length == 0 || Text(record, filter.Key) == ask[filter.Key]);

    private static string Text(JsonObject? record, string key) => record?[key]?.ToString() ?? "";
}
