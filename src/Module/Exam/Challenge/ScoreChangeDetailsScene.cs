/*
 * Lists what has changed the member's points, with three filters. A filter button sets type and
 * has the ServerList load anew; the request reads type at the moment it is sent. DetailsItem draws
 * each row.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What has changed the member's points.</summary>
public sealed class ScoreChangeDetailsScene() : ChallengePageScene(nameof(ScoreChangeDetailsScene))
{
    public static void Build() => Open(new ScoreChangeDetailsScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new ScoreChangeDetailsSceneFunction(this);
}

public sealed class ScoreChangeDetailsSceneFunction(BaseKeltoScene scene) : ChallengePageFunction(scene, "ScoreChangeDetails");

[CustomGComponent("JPChallengePage", "ScoreChangeDetails")]
public sealed class ScoreChangeDetailsSceneFgui : GPanel<ScoreChangeDetailsSceneFunction>
{
    private const int _limit = 100;
    /// <summary>
    /// The index is sent as type, so the order of the names must not change.
    /// </summary>
    private static readonly string[] filters = ["_mingxi", "_huode", "_duihuan"]; // by the number that the server knows

    [BindingPath]
    private readonly GDataList _detailsList = null!;

    [BindingPath]
    private readonly FailedNotice _failed = null!;

    private int type;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        On("_back", BindingFunction.GotoBack);
        _detailsList.OnItemRenderer = (_, data, item) => ((DetailsItem)item).Show((JsonNode)data!);
        // The page number handed in is not used: each load asks for the first page, with a limit
        // of 100 entries.
        var rows = new ServerList(_detailsList, (_, done, failed) => MemberRequest.Get(
            $"{NewNetInterface.Tarvonic.changeDetails}?page=1&limit={_limit}&type={type}", done, failed))
        {
            Failed = _failed, Nothing = isEmpty => Show("_empty", isEmpty),
        };
        for (int filter = 0; filter < filters.Length; filter++)
        {
            // A copy for each button: the loop variable is shared by all the handlers and would be
            // 3 by the time of a click.
            int chosen = filter;
            On(filters[filter], () =>
            {
                // Must be set before LoadOther, whose request reads it.
                type = chosen;
                rows.LoadOther();
            });
        }

        rows.Load();
    }
}

/// <summary>Points that were earned or spent.</summary>
[CustomGComponent("JPChallengePage", "detailsItem")]
public sealed class DetailsItem : CustomGButton
{
    public void Show(JsonNode entry)
    {
        // This type belongs to the entry and isn't the filter of the page. 1 is earned and
        // anything else counts as spent: a score of 30 shows as +30 or -30.
        bool isEarned = entry.NumberOf("type") == 1;
        Write("_title", entry.TextOf("description"));
        Write("_time", entry.TextOf("addTime"));
        Write("_socreChange", (isEarned ? "+" : "-") + entry.TextOf("score"));
        this.SetControllerIndex("_state", isEarned ? 0 : 1);
    }
}
