using System.Globalization;
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The exercises from which plans are made, as the program gets them.</summary>
internal sealed class ActionLibrary
{
    private static readonly string[] drawn = ["film", "spoken"];
    private static readonly string[] addresses = ["iconUrl", "explainAudioUrl", "animationVideoUrl", "descVideoUrl"];
    private const int SpokenSeconds = 8;
    private readonly JsonObject[] actions;
    private readonly Dictionary<string, double> passes;

    public ActionLibrary(Sample sample)
    {
        JsonObject seed = sample.Seed("actions");
        Filters = seed["treeList"]!.AsArray();
        Attributes = seed["treeDictList"]!.AsArray();
        actions = [.. seed["actions"]!.AsArray().OfType<JsonObject>()];
        passes = actions.ToDictionary(action => action["id"]!.ToString(), action => (double)action["film"]!["seconds"]!);
        foreach (JsonObject action in actions)
        {
            Array.ForEach(drawn, key => action.Remove(key));
            Array.ForEach(addresses, key => action[key] = Sample.Address(action[key]!.ToString()));
        }
    }

    public JsonArray Filters { get; }

    public JsonArray Attributes { get; }

    public IEnumerable<JsonObject> All => actions;

    public JsonObject? Find(string id) => actions.FirstOrDefault(action => action["id"]!.ToString() == id);

    /// <summary>How long an action of a plan takes, with what is said before it.</summary>
    public double Seconds(JsonObject action)
    {
        double Number(string key) => double.TryParse(action[key]?.ToString(), CultureInfo.InvariantCulture, out double value) ? value : 0;
        double pass = passes[action["id"]!.ToString()];
        return SpokenSeconds + action["unitType"]?.ToString() switch
        {
            "秒" => Number("unitNum"),
            "次秒" => Number("unitNum") * (pass + Number("keepTimes") + 0.5),
            _ => Number("unitNum") * pass,
        };
    }

    /// <summary>The whole record of an action with the numbers that a plan gives it.</summary>
    public JsonObject Whole(JsonObject inPlan)
    {
        JsonObject whole = Find(inPlan["id"]!.ToString())?.DeepClone().AsObject() ?? [];
        foreach ((string key, JsonNode? value) in inPlan)
        {
            whole[key] = value?.DeepClone();
        }

        return whole;
    }

    /// <summary>What fits all filters; an empty one asks for nothing.</summary>
    public IEnumerable<JsonObject> Filter(Ask ask)
    {
        (string Asked, string Key)[] fields =
            [("animationType", "animationType"), ("bodyPart", "bodyPart"), ("joint", "joint"), ("equip", "equipNoList")];
        return Training(ask["muscleList"]).Where(action =>
            fields.All(field => ask[field.Asked].Length == 0 || Values(action[field.Key]!.ToString()).Contains(ask[field.Asked])));
    }

    /// <summary>Those that train one of the muscles, on whichever side: who has trained one side trains the other next.</summary>
    /// <param name="muscles">Parted by commas; without any, all exercises fit.</param>
    public IEnumerable<JsonObject> Training(string muscles)
    {
        static string OfEitherSide(string muscle) => muscle.Replace("_L", "_R");
        HashSet<string> asked = [.. muscles.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(OfEitherSide)];
        return actions.Where(action => asked.Count == 0 || action["muscles"]!.AsArray().Any(muscle => asked.Contains(OfEitherSide(muscle!.ToString()))));
    }

    private static string[] Values(string list) => list.Split([',', '、', '，'], StringSplitOptions.TrimEntries);
}
