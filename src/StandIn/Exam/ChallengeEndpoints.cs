using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The stages of the anatomy challenge, and what each member has reached in them.</summary>
internal static class ChallengeEndpoints
{
    private const string Add = "1";

    public static void Map(WebApplication app, Sample sample)
    {
        var stages = new ChallengeStages(sample);
        Kept<ByMember<ChallengeRecord>> records =
            sample.Drawer.Keep("challenge", () => new ByMember<ChallengeRecord>());

        Func<Ask, JsonObject> Look(Func<Ask, Member, ChallengeRecord, JsonObject> answer) => sample.ForMember((ask, member) =>
            records.Look(all => answer(ask, member, all.GetValueOrDefault($"{member.mbId}") ?? new ChallengeRecord())));

        Func<Ask, JsonObject> Change(Func<Ask, ChallengeRecord, JsonObject> answer) => sample.ForMember((ask, member) =>
            records.Change(all =>
            {
                if (!all.TryGetValue($"{member.mbId}", out ChallengeRecord? record))
                {
                    all[$"{member.mbId}"] = record = new ChallengeRecord();
                }

                return answer(ask, record);
            }));

        app.OnGet("/app/challengetollgate/list", Look((_, member, record) => Answer.Ok(new
        {
            tollgatelist = stages.ListFor(record), mbIntegral = stages.PointsOf(member, record),
        })));
        app.OnGet("/app/challengetollgate/remainTimes", Look((_, _, record) => Answer.Ok(new { remainTimes = record.stamina })));
        app.OnGet("/app/challengetollgate/addOrDecreaseRemainTimes", Change((ask, record) =>
        {
            record.stamina = Math.Max(record.stamina + (ask["operationType"] == Add ? 1 : -1), 0);
            return Answer.Ok();
        }));
        app.OnGet("/app/challengequestion/getQuestions", ask => stages.Find(ask.Number("tollgateId")) is { } level
            ? Answer.Ok(level)
            : Answer.Fail("已经是最后一关了"));
        app.OnGet("/app/mq/getQuestions", ask => stages.Find(ask.Number("tollgateId")) ?? []);
        app.OnPost("/app/challengeanswer/submitAnswers", Change((ask, record) =>
            stages.Find(ask.Number("tollgateId")) is null ? Answer.Fail("没有找到这一关") : Answer.Ok(new
            {
                challengeSuccessVO = ask["status"] == "1"
                    ? stages.Pass(record, ask.Number("tollgateId"), ask.Number("doTime"))
                    : stages.Lose(record, ask.Number("tollgateId"), ask.Number("questionCorrect")),
            })));
        app.OnGet("/app/challengembintegral/rankPageList", Look((ask, member, record) =>
        {
            JsonObject answer = Answer.Page(stages.RankingWith(member, record), ask);
            answer["mbIntegral"] = stages.PointsOf(member, record);
            return answer;
        }));
        app.OnGet("/app/challengembintegral/changeDetails", Look((ask, _, record) => Answer.Page(
            record.ledger.Where(entry => ask.Number("type") == 0 || entry.type == ask.Number("type")), ask)));
        app.OnGet("/app/challengeachievement/pageList", Look((ask, _, record) => Answer.Page(stages.Earned(record), ask)));
        app.OnGet("/app/challengembintegral/sharePoster", Look((_, member, record) => Answer.Ok(new
        {
            star = ChallengeStages.Stars(record.stars.Values.DefaultIfEmpty().Max()),
            ChallengeMbIntegralVO = stages.PointsOf(member, record),
            challengeAchievement = stages.Earned(record).FirstOrDefault(),
        })));
    }
}
