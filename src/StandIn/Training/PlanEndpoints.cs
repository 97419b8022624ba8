using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Training plans: the popular ones, and each member's own, which begin with four samples.</summary>
internal static class PlanEndpoints
{
    public static void Map(WebApplication app, Sample sample)
    {
        Kept<Dictionary<string, HashSet<string>>> deleted =
            sample.Drawer.Keep("deleted-plans", () => new Dictionary<string, HashSet<string>>());
        app.OnGet("/app/v3/fitnessplan/hot/list", ask => Answer.Page(Plans(sample, "hot"), ask));
        app.OnGet("/app/v3/fitnessplan/mbCreate/list", ask =>
        {
            HashSet<string> gone = deleted.Look(all => all.GetValueOrDefault(Owner(sample, ask))) ?? [];
            return Answer.Page(Plans(sample, "mine").Where(plan => !gone.Contains(plan["id"]!.ToString())), ask);
        });
        app.OnGet("/app/v3/fitnessplan/details/{id}", ask => Whole(sample, ask["id"]) is { } plan
            ? Answer.Ok(new { plan })
            : Answer.Fail("方案不存在"));
        app.OnGet("/app/v3/fitnessplan/share/{id}", _ => Answer.Ok(new { url = Sample.Address("/h5/keltoApp/index.html?from=plan") }));
        app.OnGet("/app/v3/fitnessplan/delete/{id}", sample.ForMember((ask, member) => Answer.Ok(deleted.Change(all =>
        {
            all.TryAdd(member.mbId.ToString(), []);
            all[member.mbId.ToString()].Add(ask["id"]);
            return (object?)null;
        }))));
    }

    /// <summary>A plan as the lists show it.</summary>
    public static JsonObject? Find(Sample sample, string id) =>
        Plans(sample, "mine").Concat(Plans(sample, "hot")).FirstOrDefault(plan => plan["id"]!.ToString() == id);

    /// <summary>A plan with its actions, whose text stands in the plan as JSON.</summary>
    private static JsonObject? Whole(Sample sample, string id)
    {
        if (sample.Seed("plans")["plans"]!.AsArray().FirstOrDefault(plan => plan!["id"]!.ToString() == id) is not JsonObject plan)
        {
            return null;
        }

        Dictionary<string, JsonObject> library = sample.Seed("actions")["actions"]!.AsArray().OfType<JsonObject>()
            .ToDictionary(action => action["id"]!.ToString());
        JsonArray actions = plan["details"]!.AsArray();
        foreach (JsonObject action in actions.OfType<JsonObject>())
        {
            JsonObject known = library[action["id"]!.ToString()];
            foreach (string key in new[] { "animationType", "bodyPart", "unitType" })
            {
                action[key] = known[key]!.ToString();
            }

            action["iconUrl"] = Sample.Address(known["iconUrl"]!.ToString());
        }

        plan["iconUrl"] = Sample.Address(plan["iconUrl"]!.ToString());
        plan["details"] = actions.ToJsonString(Answer.Json);
        return plan;
    }

    private static string Owner(Sample sample, Ask ask) => sample.Members.OfToken(ask.Token)?.mbId.ToString() ?? "";

    private static IEnumerable<JsonObject> Plans(Sample sample, string list) =>
        sample.Seed("plans")["plans"]!.AsArray().OfType<JsonObject>()
            .Where(plan => plan["list"]!.ToString() == list)
            .Select(plan => new JsonObject
            {
                ["id"] = plan["id"]!.DeepClone(),
                ["name"] = plan["name"]!.ToString(),
                ["iconUrl"] = Sample.Address(plan["iconUrl"]!.ToString()),
                ["duration"] = plan["duration"]!.DeepClone(),
                ["animationNums"] = plan["animationNums"]!.DeepClone(),
            });
}
