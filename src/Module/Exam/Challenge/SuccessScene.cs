/*
 * Shows the result of a passed stage from the JSON handed to Build. The scene passes that JSON on
 * to its page function, and the panel fills its texts from Result once binding is done. Replay and
 * next stage both end in Again, which differs only in the stage id it is given.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>A stage was passed.</summary>
public sealed class SuccessScene(JsonNode baseData) : ChallengePageScene(nameof(SuccessScene))
{
    public JsonNode BaseData { get; } = baseData;

    public static void Build(JsonNode baseData, AddScentType type) => Open(new SuccessScene(baseData), type);

    protected override BaseSceneFunction MakePage() => new SuccessSceneFunction(this, BaseData);
}

public sealed class SuccessSceneFunction(BaseKeltoScene scene, JsonNode baseData)
    : ChallengeResultFunction(scene, "SuccessPage", baseData)
{
    /// <summary>Minutes and seconds, such as 01'15".</summary>
    public static string FormatGameTime(int seconds) => $"{seconds / 60:D2}'{seconds % 60:D2}\"";
}

[CustomGComponent("JPChallengePage", "SuccessPage")]
public sealed class SuccessSceneFgui : ChallengeResultPage<SuccessSceneFunction>
{
    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        // The id is read at the click, not while binding, so a selection changed in between
        // counts.
        On("_start", () => Again(Challenge.currentSelectId));
        On("_nextlevel", OnClickNextLevel);
        JsonNode? result = Result;
        GetChild("_tollgateIcon")!.Icon = result.TextOf("tollgateIcon");
        // Minutes don't roll over into hours: 3700 seconds show as 61'40".
        Write("_totalTime", SuccessSceneFunction.FormatGameTime(result.NumberOf("totalTime")));
        Write("_baseScore", "基础分:" + result.TextOf("baseScore"));
        Write("_timeScore", "时间分:" + result.TextOf("timeScore"));
        Write("_extraScore", "额外分:" + result.TextOf("extraScore"));
        Write("_highestScore", result.TextOf("highestScore"));
        // Only the first achievement is shown. An empty list selects index 0, yet the text below
        // is still written.
        JsonNode? achievement = result.ListOf("achieveList").FirstOrDefault();
        this.SetControllerIndex("achieved", achievement is null ? 0 : 1);
        Write("_content", "成就：" + ChallengeLooks.Marked(achievement.TextOf("content"), achievement.TextOf("achieveParam")));
    }

    private void OnClickNextLevel()
    {
        kelto_log.kelto_write_log("下一关");
        // This takes stage ids as consecutive: from stage 4 it asks for 5.
        Again(Challenge.currentSelectId + 1);
    }

    private void Again(int tollgateId) => Challenge.PlayAgain(tollgateId, BindingFunction.GetScene(), true);
}
