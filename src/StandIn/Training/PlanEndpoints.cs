using System.Globalization;
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Training plans: the popular ones, and each member's own, of which the member of the samples has four from the start.</summary>
internal sealed class PlanEndpoints
{
    private const int FirstOwnId = 1000;
    private const string NoEquipment = "无器械";
    private static readonly string[] shownInLists = ["id", "name", "iconUrl", "duration", "animationNums"];
    private readonly Sample sample;
    private readonly ActionLibrary library;
    private readonly Kept<ByMember<HashSet<string>>> deleted;
    private readonly Kept<Plans> made;

    /// <summary>What members have put together.</summary>
    private sealed class Plans : List<JsonObject>, IPersonalRecords
    {
        public bool Forget(string member) => RemoveAll(plan => plan["member"]!.ToString() == member) > 0;

        public bool Give(string guest, string member)
        {
            List<JsonObject> given = FindAll(plan => plan["member"]!.ToString() == guest);
            given.ForEach(plan => plan["member"] = member);
            return given.Count > 0;
        }
    }

    private PlanEndpoints(Sample sample, ActionLibrary library)
    {
        this.sample = sample;
        this.library = library;
        deleted = sample.Drawer.Keep("deleted-plans", () => new ByMember<HashSet<string>>());
        made = sample.Drawer.Keep("made-plans", () => new Plans());
    }

    public static PlanEndpoints Map(WebApplication app, Sample sample, ActionLibrary library)
    {
        var plans = new PlanEndpoints(sample, library);
        app.OnGet("/app/v3/fitnessplan/hot/list", ask => Answer.Page(plans.Samples("hot").Select(Short), ask));
        app.OnGet("/app/v3/fitnessplan/mbCreate/list", ask => Answer.Page(plans.Own(plans.Owner(ask)).Select(Short), ask));
        app.OnGet("/app/v3/fitnessplan/details/{id}", ask => plans.Find(ask["id"]) is { } plan
            ? Answer.Ok(new { plan = plans.Whole(plan) })
            : Answer.Fail("方案不存在"));
        app.OnPost("/app/v3/fitnessplan/save", sample.ForMember((ask, member) => plans.Save(ask, member.mbId.ToString())));
        app.OnGet("/app/v3/fitnessplan/share/{id}", _ => Answer.Ok(new { url = Sample.Address("/h5/keltoApp/index.html?from=plan") }));
        app.OnGet("/app/v3/fitnessplan/delete/{id}", sample.ForMember((ask, member) => Answer.Ok(plans.deleted.Change(all =>
        {
            all.TryAdd(member.mbId.ToString(), []);
            all[member.mbId.ToString()].Add(ask["id"]);
            return (object?)null;
        }))));
        return plans;
    }

    /// <summary>A plan by its number, also one that its member has deleted: records still name it.</summary>
    public JsonObject? Find(string id) => made.Look(all => all.Find(plan => plan["id"]!.ToString() == id)?.DeepClone().AsObject())
        ?? Samples("mine").Concat(Samples("hot")).FirstOrDefault(plan => plan["id"]!.ToString() == id);

    private static JsonObject Short(JsonObject plan) =>
        new(shownInLists.Select(key => KeyValuePair.Create(key, plan[key]?.DeepClone())));

    private IEnumerable<JsonObject> Own(string member)
    {
        HashSet<string> gone = deleted.Look(all => all.GetValueOrDefault(member)?.ToHashSet()) ?? [];
        bool IsTheirs(JsonObject plan) => plan["member"]!.ToString() == member;
        JsonObject[] own = made.Look(all => all.Where(IsTheirs).Select(plan => plan.DeepClone().AsObject()).ToArray());
        return own.Concat(Samples("mine").Where(IsTheirs)).Where(plan => !gone.Contains(plan["id"]!.ToString()));
    }

    private JsonObject Save(Ask ask, string member)
    {
        JsonArray actions = ReadActions(ask["animations"]);
        if (ask["name"].Length == 0 || actions.Count == 0)
        {
            return Answer.Fail("方案没有名称或动作");
        }

        int rounds = Math.Clamp(ask.Number("rounds", 1), 1, 10);
        string[] equipment = [.. actions.Select(action => action!["equipNoList"]?.ToString() ?? "").Where(one => one.Length > 0 && one != NoEquipment).Distinct()];
        JsonObject plan = made.Change(all =>
        {
            var added = new JsonObject
            {
                ["id"] = all.Select(plan => plan["id"]!.GetValue<int>()).Append(FirstOwnId).Max() + 1,
                ["member"] = member,
                ["name"] = ask["name"],
                ["description"] = ask["description"],
                ["suitCrowds"] = ask["suitCrowds"],
                ["equip"] = equipment.Length > 0 ? string.Join("、", equipment) : NoEquipment,
                ["rounds"] = rounds,
                ["duration"] = Minutes(actions, rounds),
                ["animationNums"] = actions.Count,
                ["iconUrl"] = actions[0]!["iconUrl"]!.ToString(),
                ["details"] = actions,
            };
            all.Insert(0, added);
            return added.DeepClone().AsObject();
        });
        return Answer.Ok(new { plan = Whole(plan) });
    }

    /// <summary>Actions that the library knows; how often and how long is the member's choice.</summary>
    private JsonArray ReadActions(string text)
    {
        try
        {
            return [.. (JsonNode.Parse(text)?.AsArray() ?? []).OfType<JsonObject>()
                .Where(action => library.Find(action["id"]?.ToString() ?? "") is not null).Select(action => (JsonNode)library.Whole(action))];
        }
        catch (Exception failure) when (failure is System.Text.Json.JsonException or InvalidOperationException)
        {
            return [];
        }
    }

    /// <summary>Each action follows its rest, but for the very first.</summary>
    private int Minutes(JsonArray actions, int rounds)
    {
        double round = actions.OfType<JsonObject>().Sum(action => library.Seconds(action) + Number(action, "breakTime"));
        return Math.Max(1, (int)Math.Round(((round * rounds) - Number(actions[0]!.AsObject(), "breakTime")) / 60));
    }

    private static double Number(JsonObject action, string key) =>
        double.TryParse(action[key]?.ToString(), CultureInfo.InvariantCulture, out double number) ? number : 0;

    /// <summary>A plan with the whole records of its actions, which stand in it as the text of a list.</summary>
    private JsonObject Whole(JsonObject plan)
    {
        JsonObject whole = plan.DeepClone().AsObject();
        whole.Remove("member");
        whole["details"] = new JsonArray([.. plan["details"]!.AsArray().OfType<JsonObject>().Select(library.Whole)]).ToJsonString(Answer.Json);
        return whole;
    }

    private string Owner(Ask ask) => sample.Members.OfToken(ask.Token)?.mbId.ToString() ?? "";

    private IEnumerable<JsonObject> Samples(string list) => sample.Seed("plans")["plans"]!.AsArray().OfType<JsonObject>()
        .Where(plan => plan["list"]!.ToString() == list)
        .Select(plan =>
        {
            plan["iconUrl"] = Sample.Address(plan["iconUrl"]!.ToString());
            return plan;
        });
}
