/*
 * Lists the members by rank, page by page, under a header with the member's own place. ServerList
 * asks for each page through the request given to it; every answer first fills the header in
 * InitPageInfo and then goes on to the list, whose rows RanklistItem draws. RankingSceneFunction
 * opens the achievements and the poster from here.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>All members by their points.</summary>
public sealed class RankingScene() : ChallengePageScene(nameof(RankingScene))
{
    public static void Build() => Open(new RankingScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new RankingSceneFunction(this);
}

public sealed class RankingSceneFunction(BaseKeltoScene scene) : ChallengePageFunction(scene, "RankingPage")
{
    public void GotoAchievement()
    {
        kelto_log.kelto_write_log("打开成就");
        AchieveDetailScene.Build();
    }

    public void GotoPoster()
    {
        kelto_log.kelto_write_log("打开海报分享");
        SharePosterScene.Build();
    }
}

[CustomGComponent("JPChallengePage", "RankingPage")]
public sealed class RankingSceneFgui : GPanel<RankingSceneFunction>
{
    /// <summary>
    /// Goes both into the request and to ServerList; the two must agree, or the list would reckon
    /// with pages of another size than it gets.
    /// </summary>
    private const int _pageSize = 20;
    /// <summary>
    /// Page of _isRank until the first answer; after it, 0 is for a member with a rank and 1 for
    /// one without.
    /// </summary>
    private const int StillUnknown = 2;

    [BindingPath]
    private readonly GDataList _rankList = null!;

    [BindingPath]
    private readonly UiController _isRank = null!;

    [BindingPath]
    private readonly UiController _top3 = null!;

    [BindingPath]
    private readonly FailedNotice _failed = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        On("_back", BindingFunction.GotoBack);
        On("_achievement", BindingFunction.GotoAchievement);
        On("_xuanyao", BindingFunction.GotoPoster);
        On("_sorce", IntegralRuleScene.Build);
        Show("_xuanyao", false);
        // Set before loading, so the header claims neither a rank nor the lack of one while the
        // answer is on its way.
        _isRank.SelectedIndex = StillUnknown;
        // The place is the row's position in the list, counted from 1, not a number from the
        // record.
        _rankList.OnItemRenderer = (index, data, item) => ((RanklistItem)item).Show(index + 1, (JsonNode)data!);
        new ServerList(_rankList, (page, done, failed) => MemberRequest.Get(
            $"{NewNetInterface.Tarvonic.rankPageList}&page={page}&limit={_pageSize}",
            text =>
            {
                InitPageInfo(Json.Read(text));
                done(text);
            },
            failed)) { PageSize = _pageSize, Failed = _failed }.Load();
    }

    private void InitPageInfo(JsonNode? answer)
    {
        // The answer may come after the page was closed, when its controls can no longer be
        // written to.
        if (IsDisposed)
        {
            return;
        }

        JsonNode? member = answer.In("mbIntegral");
        string rank = member.TextOf("rankSort");
        ChallengeLooks.ShowHead(GetChild("_headImg")!, member);
        ChallengeLooks.ShowHead(GetChild("_subheadImg")!, member);
        GetChild("_tollgateIcon")!.Icon = member.TextOf("tollgateIcon");
        _isRank.SelectedIndex = StringUtils.isNull(rank) ? 1 : 0;
        _top3.SelectedIndex = ChallengeLooks.MedalOf(member);
        Write("_rank", rank);
        // Members beaten are all those in the ranking less the member's own place: 120 in all and
        // place 20 give 100.
        Write("_winpeople", $"战胜了{answer.In("page").NumberOf("totalCount") - member.NumberOf("rankSort")}人");
        Write("_subRank", ChallengeLooks.RankOf(member));
        // The header holds the name and points twice, under two pairs of control names, and both
        // get the same text.
        foreach ((string name, string points) in ((string, string)[])[("_name", "_sorce"), ("_subName", "_subSorce")])
        {
            Write(name, ChallengeLooks.ShortName(member));
            Write(points, "积分:" + member.TextOf("mbIntegral"));
        }
    }
}

/// <summary>A member in the ranking.</summary>
[CustomGComponent("JPChallengePage", "ranklistItem")]
public sealed class RanklistItem : CustomGButton
{
    public void Show(int place, JsonNode member)
    {
        ChallengeLooks.ShowHead(GetChild("_headImg")!, member);
        GetChild("_tollgateIcon")!.Icon = member.TextOf("tollgateIcon");
        Write("_rankSort", $"{place}");
        Write("_name", ChallengeLooks.ShortName(member));
        Write("_sorce", member.TextOf("mbIntegral"));
        // The medal comes from the member's record, while the look of the first row goes by the
        // place in the list.
        this.SetControllerIndex("_top3", ChallengeLooks.MedalOf(member));
        this.SetControllerIndex("first", place == 1 ? 1 : 0);
    }
}
