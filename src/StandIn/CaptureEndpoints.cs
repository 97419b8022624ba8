/*
 * Answers a request for one captured movement with the address and size of its picture or film and
 * of its motion data.
 */
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Movements that were captured from a picture or a film.</summary>
internal static class CaptureEndpoints
{
    private static readonly (string Resource, int Type)[] actions = [("capture/squat.png", 1), ("capture/squat.mp4", 2)];

    public static void Map(WebApplication app, Sample sample) => app.OnGet("/v1/app/action3d/{id}", ask =>
    {
        // Ids count from 1, so 2 gives actions[1]. For 0, 3 or no id, ElementAtOrDefault returns
        // an entry whose Resource is null, which fails the pattern.
        if (actions.ElementAtOrDefault(ask.Number("id") - 1) is not { Resource: { } resource } action)
        {
            return Answer.Fail("动作不存在");
        }

        const string motion = "capture/squat.bvh";
        // The details are JSON text inside the JSON answer, so a client has to parse them a second
        // time.
        var data = new
        {
            resource = Sample.Address("/" + resource),
            actionType = action.Type,
            details = new JsonObject
            {
                ["url"] = Sample.Address("/" + motion), ["size"] = new FileInfo(Path.Combine(sample.Files, motion)).Length,
            }.ToJsonString(),
            status = 1,
            resourceSize = new FileInfo(Path.Combine(sample.Served, resource)).Length,
        };
        return Answer.Ok(new { data });
    });
}
