/*
 * Builds and reads nested JSON: each level holds one condition and, inside, the level that
 * follows. GetRouteCondition reads a level and GetRouteData steps into the next.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>The way through pages that lead into each other: a condition a level, the rest of the way inside.</summary>
public static class RouteDataUtility
{
    private const string Condition = "condition";
    private const string Rest = "routeData";

    /// <summary>
    /// Conditions A and B give condition A with routeData holding condition B, whose own routeData
    /// is an empty object.
    /// </summary>
    public static JsonNode CreateRouteData(params JsonNode?[] conditions)
    {
        var root = new JsonObject();
        JsonObject level = root;
        foreach (JsonNode? condition in conditions)
        {
            var next = new JsonObject();
            // A node can have only one parent, so a clone goes in.
            level[Condition] = condition?.DeepClone();
            level[Rest] = next;
            level = next;
        }

        return root;
    }

    public static JsonNode CreateRouteDataByModelName(params string[] modelNames) =>
        CreateRouteData([.. modelNames.Select(name => new JsonObject { ["modelName"] = name })]);

    public static void AppendRouteData(ref JsonNode srcData, JsonNode? routeData) =>
        srcData[Rest] = routeData?.DeepClone();

    public static JsonNode? GetRouteData(JsonNode? node) => node?[Rest];

    public static JsonNode? GetRouteCondition(JsonNode? node) => node?[Condition];
}
