using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The stages with the rules by which runs are scored.</summary>
internal sealed class ChallengeStages(Sample sample)
{
    private const int MostStars = 3;
    private readonly Lazy<JsonObject> records = new(() => sample.Study["challenge"]);

    private JsonObject Records => records.Value;

    public static JsonArray Stars(int count) =>
        [.. Enumerable.Range(0, MostStars).Select(star => (JsonNode)new JsonObject { ["isLight"] = star < count ? "Y" : "N" })];

    /// <summary>A stage with its questions; none for an unknown number.</summary>
    public JsonObject? Find(int id) => Records["levels"]!.AsArray()
        .FirstOrDefault(level => Number(level!["challengeTollgate"], "id") == id)?.DeepClone().AsObject();

    public JsonArray ListFor(ChallengeRecord record) => [.. Records["tollgatelist"]!.AsArray().Select(stage =>
    {
        JsonObject copy = stage!.DeepClone().AsObject();
        int id = Number(copy, "id");
        bool isPassed = record.best.TryGetValue(id, out int best);
        copy["isPass"] = isPassed ? "Y" : "N";
        copy["mbScore"] = isPassed ? best : null;
        copy["questionCorrect"] = record.correct.TryGetValue(id, out int correct) ? correct : null;
        return copy;
    })];

    /// <summary>Whoever has no points yet has no rank.</summary>
    public JsonObject PointsOf(Member member, ChallengeRecord record)
    {
        int better = Others.Count(other => Number(other, "mbIntegral") > record.points);
        return new JsonObject
        {
            ["mbId"] = member.mbId,
            ["mbHeadUrl"] = Sample.Address(member.mbHeadUrl),
            ["mbName"] = member.mbName,
            ["mbIntegral"] = record.points,
            ["tollgateIcon"] = record.best.Count == 0 ? "" : IconOf(record.best.Keys.Max()),
            ["rankSort"] = record.points == 0 ? "" : better + 1,
            ["winPeoples"] = record.points == 0 ? 0 : Others.Count() - better,
        };
    }

    public List<JsonObject> RankingWith(Member member, ChallengeRecord record)
    {
        List<JsonObject> all = [.. Others.Select(other => other.DeepClone().AsObject())];
        if (record.points > 0)
        {
            JsonObject own = PointsOf(member, record);
            all.Insert(Number(own, "rankSort") - 1, own);
        }

        for (int place = 0; place < all.Count; place++)
        {
            all[place]["rankSort"] = place + 1;
        }

        return all;
    }

    public IEnumerable<JsonObject> Earned(ChallengeRecord record) => record.achieved.Reverse().Select(earned =>
    {
        JsonObject copy = Achievements.First(known => Number(known, "achieveId") == earned.Key).DeepClone().AsObject();
        copy.Remove("condition");
        copy["createTime"] = earned.Value;
        return copy;
    });

    public JsonObject Pass(ChallengeRecord record, int id, int seconds)
    {
        int count = Find(id)!["questions"]!.AsArray().Count;
        int right = Rule("baseScore") * count;
        int quick = Rule("timeScore") * Math.Max((Rule("timePerQuestion") * count) - seconds, 0);
        bool isFirst = !record.best.TryGetValue(id, out int best);
        int extra = isFirst ? Rule("extraScore") : 0;
        int score = right + quick + extra;
        int stars = 1 + Records["scoreRules"]!["starSeconds"]!.AsArray().Skip(1).Count(limit => seconds <= limit!.GetValue<int>() * count);
        if (score > best)
        {
            record.best[id] = score;
            record.newBests += isFirst ? 0 : 1;
            record.Book(isFirst ? $"通过第{id}关 {NameOf(id)}" : $"刷新第{id}关最高分", score - best);
        }

        record.correct[id] = count;
        record.stars[id] = Math.Max(record.stars.GetValueOrDefault(id), stars);
        record.rightInRow += count;
        record.rightCount += count;
        record.passesAfterLoss += record.lost.Remove(id) ? 1 : 0;
        record.fastestPass = Math.Min(record.fastestPass, seconds);
        return new JsonObject
        {
            ["tollgateIcon"] = IconOf(id),
            ["totalTime"] = seconds,
            ["baseScore"] = right,
            ["timeScore"] = quick,
            ["extraScore"] = extra,
            ["highestScore"] = record.best[id],
            ["achieveList"] = Achieve(record),
            ["starList"] = Stars(stars),
        };
    }

    public JsonObject Lose(ChallengeRecord record, int id, int correct)
    {
        record.Book($"第{id}关挑战失败", -Rule("losePoints"));
        record.lost.Add(id);
        record.correct[id] = Math.Max(record.correct.GetValueOrDefault(id), correct);
        record.rightCount += correct;
        record.rightInRow = 0;
        return new JsonObject { ["achieveList"] = Achieve(record), ["starList"] = Stars(0) };
    }

    private IEnumerable<JsonObject> Others => Records["rankPageList"]!.AsArray().Select(other => other!.AsObject());

    private IEnumerable<JsonObject> Achievements => Records["challengeachievement"]!.AsArray().Select(known => known!.AsObject());

    private static int Number(JsonNode? record, string name) => record?[name]?.GetValue<int>() ?? 0;

    private int Rule(string name) => Number(Records["scoreRules"], name);

    private JsonObject Stage(int id) => Records["tollgatelist"]!.AsArray().First(stage => Number(stage, "id") == id)!.AsObject();

    private string NameOf(int id) => Stage(id)["classifyName"]!.ToString();

    private string IconOf(int id) => Stage(id)["lightImg"]!.ToString();

    /// <summary>Books what has been achieved by the last run.</summary>
    private JsonArray Achieve(ChallengeRecord record)
    {
        var news = new JsonArray();
        foreach (JsonObject known in Achievements.Where(known =>
            !record.achieved.ContainsKey(Number(known, "achieveId")) && IsReached(record, known["condition"]!)).ToArray())
        {
            record.achieved[Number(known, "achieveId")] = $"{DateTime.Now:yyyy-MM-dd HH:mm:ss}";
            record.Book($"获得成就 {known["achieveName"]}", Rule("achievementPoints"));
            news.Add((JsonNode)new JsonObject { ["content"] = known["content"]!.ToString(), ["achieveParam"] = known["param"]!.ToString() });
        }

        return news;
    }

    private static bool IsReached(ChallengeRecord record, JsonNode condition)
    {
        int value = Number(condition, "value");
        return condition["type"]!.ToString() switch
        {
            "passLevel" => record.best.ContainsKey(value),
            "passCount" => record.best.Count >= value,
            "rightInRow" => record.rightInRow >= value,
            "rightCount" => record.rightCount >= value,
            "passSeconds" => record.fastestPass <= value,
            "threeStars" => record.stars.Values.Count(stars => stars == MostStars) >= value,
            "newBest" => record.newBests >= value,
            "passAfterLoss" => record.passesAfterLoss >= value,
            _ => false,
        };
    }
}
