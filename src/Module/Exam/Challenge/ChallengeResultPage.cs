/*
 * Gives the pages after a stage their common ground: a function that carries the server's answer,
 * and a page that fills in the stage, the stars and the stamina from it and from
 * JPChallengeDefined. WaitBindingDataB fills the page and subscribes to the stamina events, and
 * Dispose ends the subscriptions. Derived pages call the base method first and then add their own
 * controls.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Holds how a stage went, as the server has judged it.</summary>
public abstract class ChallengeResultFunction(BaseKeltoScene scene, string component, JsonNode baseData)
    : ChallengePageFunction(scene, component)
{
    public JsonNode BaseData { get; } = baseData;

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        // The end of a stage, won or lost, is the moment at which TellHp is called again.
        if (cmd is SceneMessageCMD.StageModeSussess or SceneMessageCMD.StageModeLose)
        {
            Challenge.TellHp();
        }
    }
}

/// <summary>What the pages after a stage share: its number, the stars, and the stamina for another attempt.</summary>
public abstract class ChallengeResultPage<T> : GPanel<T>
    where T : ChallengeResultFunction
{
    [BindingPath]
    private readonly UiList _hpList = null!;

    [BindingPath]
    private readonly UiList _xingList = null!;

    protected static JPChallengeDefined Challenge => JPChallengeDefined.Instance;

    protected JsonNode? Result => BindingFunction.BaseData.In("challengeSuccessVO");

    public override void Dispose()
    {
        // The challenge is a shared instance that outlives the page; a subscription left behind
        // would keep calling a disposed page.
        Challenge.RefreshHp -= RefreshHpList;
        Challenge.UpdateTimerUI -= UpdateRecoveryTimer;
        base.Dispose();
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        On("_back", BindingFunction.GotoBack);
        Show("_xuanyao", false);
        JsonNode? stage = Challenge._challengeTollgate;
        Write("_levelInfo", $"第{stage.TextOf("tollgateSort")}关·共{stage.TextOf("totalQuestionNums")}题");
        ChallengeLooks.ShowStars(_xingList, Result.ListOf("starList"));
        Challenge.UpdateTimerUI += UpdateRecoveryTimer;
        Challenge.RefreshHp += RefreshHpList;
        // The event only reports later changes, so the list is filled once here.
        RefreshHpList();
        Challenge.GetChallengetollgateList(); // for the stage page below
    }

    private void RefreshHpList() => Challenge.RefreshHpList(_hpList);

    private void UpdateRecoveryTimer(string text) => Write("_time", text);
}
