/*
 * Shows the member's achievements in a popup as a list that is loaded by pages. Build opens the
 * scene, the scene makes its function, and the panel bound to that function starts a ServerList,
 * whose entries the renderer hands to AchieveItem rows.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What the member has achieved.</summary>
public sealed class AchieveDetailScene() : ChallengePageScene(nameof(AchieveDetailScene))
{
    public static void Build() => Open(new AchieveDetailScene(), AddScentType.Popup);

    protected override BaseSceneFunction MakePage() => new AchieveDetailSceneFunction(this);
}

public sealed class AchieveDetailSceneFunction(BaseKeltoScene scene) : ChallengePageFunction(scene, "AchieveDetails");

[CustomGComponent("JPChallengePage", "AchieveDetails")]
public sealed class AchieveDetailSceneFgui : GPanel<AchieveDetailSceneFunction>
{
    private const int _pageSize = 10;

    [BindingPath]
    private readonly GDataList _achievementList = null!;

    [BindingPath]
    private readonly FailedNotice _failed = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        On("_back", BindingFunction.GotoBack);
        // Set before Load, because the rows are drawn through it. Each row must be an AchieveItem
        // and each entry a JsonNode, or the casts throw.
        _achievementList.OnItemRenderer = (_, data, item) => ((AchieveItem)item).Show((JsonNode)data!);
        // The limit in the address and PageSize share one constant and must stay equal. The
        // parameters begin with "&", so the address before them has to contain a "?" already.
        new ServerList(_achievementList, (page, done, failed) => MemberRequest.Get(
            $"{NewNetInterface.Tarvonic.challengeachievement}&page={page}&limit={_pageSize}", done, failed))
        {
            PageSize = _pageSize, Failed = _failed, Nothing = isEmpty => Show("_empty", isEmpty),
        }.Load();
    }
}

/// <summary>An achievement: what was done, and when.</summary>
[CustomGComponent("JPChallengePage", "achieveItem")]
public sealed class AchieveItem : CustomGButton
{
    public void Show(JsonNode achievement)
    {
        Write("_achieveName", achievement.TextOf("achieveName"));
        Write("_content", ChallengeLooks.Marked(achievement.TextOf("content"), achievement.TextOf("param")));
        Write("_createTime", achievement.TextOf("createTime"));
        // An effortType of 1 selects state 0 of the controller, any other number state 1.
        this.SetControllerIndex("_showIcon", achievement.NumberOf("effortType") == 1 ? 0 : 1);
    }
}
