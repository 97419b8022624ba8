/*
 * Shows how many questions of a training were right, wrong or left open, and the share of right
 * ones. The scene parses the data into JSON, the page function carries it, and the panel works out
 * the figures. ShowShare then picks the tip, the ring and the passed state from the percentage.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>How a training went.</summary>
public sealed class TestResultScene(object data) : ChallengePageScene(nameof(TestResultScene))
{
    public JsonNode? data { get; } = Json.Read(data.ToString());

    public static void Build(object data, AddScentType type) => Open(new TestResultScene(data), type);

    /// <summary>
    /// Here data means the property with the parsed JSON. In the property's own initializer the
    /// same name means the constructor parameter.
    /// </summary>
    protected override BaseSceneFunction MakePage() => new TestResultSceneFunction(this, data);
}

public sealed class TestResultSceneFunction(BaseKeltoScene scene, JsonNode? data) : ChallengePageFunction(scene, "TestResults_V")
{
    public JsonNode? _data { get; } = data;
}

[CustomGComponent("JPChallengePage", "TestResults_V")]
public sealed class TestResultSceneFgui : GPanel<TestResultSceneFunction>
{
    private const float Enough = 60;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        On("_back", BindingFunction.GotoBack);
        JsonNode? counts = BindingFunction._data;
        // If one count is missing, no figures are written, but the back button already works
        // because it was wired first.
        if (new[] { "nullNum", "trueNum", "falseNum" }.Any(name => StringUtils.isNull(counts.TextOf(name))))
        {
            return;
        }

        int right = counts.NumberOf("trueNum");
        int all = counts.NumberOf("nullNum") + right + counts.NumberOf("falseNum");
        Write("_allNum", $"{all}题");
        Write("_nullNum", $"{counts.NumberOf("nullNum")}题");
        Write("_errorNum", $"{counts.NumberOf("falseNum")}题");
        Write("_percentagetitle", "0%");
        // Without questions the share would be 0/0, so "0%" stays and ShowShare is skipped.
        if (all > 0)
        {
            // The cast comes before the division, as whole numbers would give 0. With 3 right of 4
            // this is 75: "75.00%", the second tip, a ring of 0.75, and passed.
            ShowShare((float)right / all * 100);
        }
    }

    private void ShowShare(float percent)
    {
        Write("_percentagetitle", $"{percent:F2}%");
        Write("_tiptitle", percent switch
        {
            < 60 => "哎呀,要努力哦~",
            < 90 => "不错哦~继续加油~",
            < 100 => "快满分啦,再努力一下~",
            _ => "你真棒,不要骄傲哦~",
        });
        GetChild<UiRing>("_n3")!.Amount = percent / 100;
        this.SetControllerIndex("passed", percent < Enough ? 0 : 1);
    }
}
