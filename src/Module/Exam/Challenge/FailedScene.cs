/*
 * Shows a lost stage and offers another attempt. Build opens the scene with the server's answer,
 * which passes through the function to the shared result page.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>A stage was lost.</summary>
public sealed class FailedScene(JsonNode baseData) : ChallengePageScene(nameof(FailedScene))
{
    public JsonNode BaseData { get; } = baseData;

    public static void Build(JsonNode baseData, AddScentType type) => Open(new FailedScene(baseData), type);

    protected override BaseSceneFunction MakePage() => new FailedSceneFunction(this, BaseData);
}

public sealed class FailedSceneFunction(BaseKeltoScene scene, JsonNode baseData)
    : ChallengeResultFunction(scene, "FailedPage", baseData);

[CustomGComponent("JPChallengePage", "FailedPage")]
public sealed class FailedSceneFgui : ChallengeResultPage<FailedSceneFunction>
{
    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        // With false the page stays below the new attempt; ShowResult removes it when that run's
        // result comes.
        On("_start", () => Challenge.PlayAgain(Challenge.currentSelectId, BindingFunction.GetScene(), false));
        On("_guize", Challenge.GotoPassThroughRules);
        // currentSelectId was set when the run started, so this finds the stage just played.
        JsonNode? stage = Challenge.BaseData.FirstOrDefault(known => known.NumberOf("id") == Challenge.currentSelectId);
        GetChild("_tollgateIcon")!.Icon = stage.TextOf("darkImg");
    }
}
