using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The exercises as contents that can be opened, and the yoga poses that are like some of them.</summary>
internal sealed class Movements(Sample sample, ActionLibrary actions)
{
    private const string Yoga = "瑜伽";
    private readonly JsonObject seed = sample.Seed("catalogue");

    /// <summary>Each filter offers the values that some record has. Those for yoga lie below one entry.</summary>
    public JsonArray Filters(string module) => module == Yoga
        ? [new JsonObject { ["fyValue"] = Yoga, ["children"] = Filters("yogaFilters", AllPoses()) }]
        : Filters("sportsFilters", actions.All);

    public IEnumerable<JsonObject> Exercises(Ask ask) =>
        actions.Training(ask["muscles"])
            .Where(action => Fits(action, "sportsFilters", ask))
            .Select(action => new JsonObject
            {
                ["amName"] = Text(action, "animationName"),
                ["buwei"] = $"{Text(action, "bodyPart")}、{Text(action, "joint")}",
                ["iconUrl"] = Text(action, "iconUrl"),
                ["amNo"] = Text(seed["scenes"], Text(action, "animationName")) is { Length: > 0 } scene ? scene : Text(action, "animationNo"),
            });

    public IEnumerable<JsonObject> Poses(Ask ask) => AllPoses().Where(pose => Fits(pose, "yogaFilters", ask));

    /// <summary>A pose has the picture and the place on the body of the exercise that is like it.</summary>
    private JsonObject[] AllPoses() =>
    [
        .. seed["yoga"]!.AsArray().Select(pose =>
        {
            JsonObject whole = pose!.DeepClone().AsObject();
            JsonObject like = actions.All.First(action => Text(action, "animationNo") == Text(whole, "like"));
            (whole["iconUrl"], whole["bodyPart"]) = (Text(like, "iconUrl"), Text(like, "bodyPart"));
            whole.Remove("own"); // for the content alone
            return whole;
        }),
    ];

    private JsonArray Filters(string names, IEnumerable<JsonObject> records) =>
    [
        .. seed[names]!.AsObject().Select(name => (JsonNode)new JsonObject
        {
            ["fyParam"] = name.Key,
            ["fyValue"] = name.Value!.ToString(),
            ["children"] = new JsonArray([.. records.Select(record => Text(record, name.Key)).Distinct()
                .Select(value => new JsonObject { ["fyValue"] = value })]),
        }),
    ];

    private bool Fits(JsonObject record, string filters, Ask ask) =>
        seed[filters]!.AsObject().All(filter => ask[filter.Key].Length == 0 || Text(record, filter.Key) == ask[filter.Key]);

    private static string Text(JsonNode? record, string key) => record?[key]?.ToString() ?? "";
}
