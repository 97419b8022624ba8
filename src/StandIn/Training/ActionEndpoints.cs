using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The library of exercises with its filters, and the exercises that an answer of the assistant names.</summary>
internal static class ActionEndpoints
{
    public static void Map(WebApplication app, Sample sample, ActionLibrary library)
    {
        app.OnGet("/app/v3/fitnessanimation/list", ask => Answer.Page(library.Filter(ask), ask));
        app.OnGet("/app/v3/fitnessanimation/treeDictList", _ => Answer.Ok(new { List = library.Attributes }));
        app.OnPost("/app/v3/fitnessanimation/ai/generateAnimation", ask => Answer.Ok(new
        {
            data = sample.Assistant.Refuses(ask["inputWords"]) ? [] : Named(library, ask["text"]),
        }));
    }

    /// <summary>In the order in which the text names them.</summary>
    private static JsonObject[] Named(ActionLibrary library, string text) =>
    [
        .. library.All.Select(action => (Action: action, At: text.IndexOf(action["animationName"]!.ToString(), StringComparison.Ordinal)))
            .Where(found => found.At >= 0).OrderBy(found => found.At).Select(found => found.Action),
    ];
}
