/*
 * Fills a poster with the member's rank, points and latest achievement from a single request. The
 * page asks as soon as it is bound, and InitPageInfo writes the answer into the controls.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The member's rank, points and latest achievement as a picture for others.</summary>
public sealed class SharePosterScene() : ChallengePageScene(nameof(SharePosterScene))
{
    public static void Build() => Open(new SharePosterScene(), AddScentType.Popup);

    protected override BaseSceneFunction MakePage() => new SharePosterSceneFunction(this);
}

public sealed class SharePosterSceneFunction(BaseKeltoScene scene) : ChallengePageFunction(scene, "SharePoster");

[CustomGComponent("JPChallengePage", "SharePoster")]
public sealed class SharePosterSceneFgui : GPanel<SharePosterSceneFunction>
{
    [BindingPath]
    private readonly UiList _starList = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        On("_back", BindingFunction.GotoBack);
        // No failure handler is given, so a failed request leaves the poster as it was built.
        MemberRequest.Get(NewNetInterface.Tarvonic.sharePoster, text => InitPageInfo(Json.Read(text)), null);
    }

    private void InitPageInfo(JsonNode? answer)
    {
        // Nothing is written once the page is closed or when the server reports no success, so the
        // poster is never filled from an error answer.
        if (IsDisposed || !answer.IsSuccess())
        {
            return;
        }

        JsonNode? member = answer.In("ChallengeMbIntegralVO");
        JsonNode? achievement = answer.In("challengeAchievement");
        ChallengeLooks.ShowStars(_starList, answer.ListOf("star"));
        ChallengeLooks.ShowHead(GetChild("_headImg")!, member);
        GetChild("_tollgateIcon")!.Icon = member.TextOf("tollgateIcon");
        Write("_mbName", member.TextOf("mbName"));
        Write("_mbIntegral", "积分:" + member.TextOf("mbIntegral"));
        // The number of members beaten comes ready from the server here; the ranking page works it
        // out from the total and the rank.
        Write("_winPeoples", $"战胜了{member.TextOf("winPeoples")}人");
        Write("_rankSort", ChallengeLooks.RankOf(member));
        // ${param} is plain text in the server's sentence, not C# interpolation. A content of
        // "连续${param}天" with param 7 becomes "连续7天".
        Write("_content", achievement.TextOf("content").Replace("${param}", achievement.TextOf("param")));
        Write("_achieveName", achievement.TextOf("achieveName"));
    }
}
