/*
 * Shows the stages with the member's points and stamina, and starts play or training on the chosen
 * stage. Its data lives in the shared JPChallengeDefined: once bound, the page subscribes to that
 * object's events, draws what is already there, and draws anew after each list of stages. Each
 * drawing also asks for the stamina, and a usable answer starts the countdown in
 * JPChallengeSceneFunction, whose text comes back through UpdateTimerUI. Dispose has to undo the
 * subscriptions.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The page of the stages.</summary>
[CustomGComponent("JPChallengePage", "JPChallengeView")]
public sealed class JPChallengeSceneFgui : GPanel<JPChallengeSceneFunction>
{
    [BindingPath]
    private readonly UiList _hpList = null!;

    [BindingPath]
    private readonly GDataList _levelList = null!;

    [BindingPath]
    private readonly UiObject _headImg = null!;

    [BindingPath]
    private readonly UiObject _achieveIcon = null!;

    [BindingPath]
    private readonly UiObject _name = null!;

    [BindingPath]
    private readonly UiObject _source = null!;

    [BindingPath]
    private readonly UiObject _time = null!;

    [BindingPath]
    private readonly UiController _top = null!;

    [BindingPath]
    private readonly FailedNotice _failed = null!;

    /// <summary>
    /// The item that both play buttons act on; null while there is nothing to play, which also
    /// disables them.
    /// </summary>
    private LevelItem? _selectedLevelItem;
    /// <summary>
    /// Index in BaseData of the first stage whose isPass isn't Y; -1 when there is none, so that no
    /// item matches it.
    /// </summary>
    private int fristUnComplete = -1;

    private static JPChallengeDefined Challenge => JPChallengeDefined.Instance;

    /// <summary>
    /// JPChallengeDefined is a singleton and outlives the page: a handler left behind would keep
    /// the page in memory and write to disposed controls. Each += in WaitBindingDataB needs its -=
    /// here.
    /// </summary>
    public override void Dispose()
    {
        Challenge.RefreshHp -= RefreshHpList;
        Challenge.UpdateTimerUI -= UpdateRecoveryTimer;
        Challenge.onComplete -= SetEventListeners;
        Challenge.onFailed -= TellFailure;
        base.Dispose();
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        On("_back", BindingFunction.GotoBack);
        On("_start", OnClickStart);
        On("_practice", OnClickPractice);
        On("_guize", Challenge.GotoPassThroughRules);
        On("_paihang", BindingFunction.GotoRankScene);
        On("_help", BindingFunction.GotoRecoveryScene);
        On("_source", ScoreChangeDetailsScene.Build);
        // fristUnComplete is read when an item is drawn, not now, so it must be up to date before
        // the list is updated.
        _levelList.OnItemRenderer = (index, data, item) =>
            ((LevelItem)item).Show((JsonNode)data!, index, fristUnComplete, index == Challenge.BaseData.Count - 1);
        _levelList.OnItemClick = (_, _, item) => Choose((LevelItem)item);
        Challenge.RefreshHp += RefreshHpList;
        Challenge.UpdateTimerUI += UpdateRecoveryTimer;
        Challenge.onComplete += SetEventListeners;
        Challenge.onFailed += TellFailure;
        // The stages or the failure may have come before the page was bound, and their events
        // won't be raised again for it. TellFailure comes second because SetEventListeners hides
        // the notice.
        SetEventListeners();
        TellFailure();
    }

    /// <summary>
    /// StartStamina is handed over as the callback because it needs CurrentHp, which is known only
    /// once the answer has been read.
    /// </summary>
    private void RefreshHpList() => Challenge.RefreshHpList(_hpList, BindingFunction.StartStamina);

    /// <summary>
    /// Order matters: the old choice is dropped before the items are given new records, and
    /// fristUnComplete is worked out before Update draws with it. AllowPlay runs at the end because
    /// the selection may find no stage, and then nothing else would disable the buttons.
    /// </summary>
    private void SetEventListeners()
    {
        _selectedLevelItem = null;
        _failed.IsVisible = false;
        fristUnComplete = Challenge.BaseData.ToList().FindIndex(stage => !LevelItem.IsPassedIn(stage));
        _levelList.Update(Challenge.BaseData);
        RefreshHpList();
        SetUserInfo();
        SelectFirstUncompletedLevel();
        AllowPlay();
    }

    private void TellFailure()
    {
        // With stages already on show, a failed reload leaves them as they are. Trying again
        // clears Failure, and a good answer hides the notice through onComplete.
        if (Challenge is { BaseData.Count: 0, Failure: { } error })
        {
            _failed.Tell(error, () => Challenge.GetChallengetollgateList());
        }
    }

    private void SetUserInfo()
    {
        JsonNode? member = Challenge.mbIntegral;
        ChallengeLooks.ShowHead(_headImg, member);
        _achieveIcon.Icon = member.TextOf("tollgateIcon");
        _name.Text = member.TextOf("mbName");
        _source.Text = member is null ? "" : member.TextOf("mbIntegral") + "积分";
        _top.SelectedIndex = ChallengeLooks.MedalOf(member);
    }

    private void SelectFirstUncompletedLevel()
    {
        // Looks for the first item without a score, not for fristUnComplete, which goes by isPass.
        // If each has a score, nothing is chosen until the member clicks a stage.
        int index = _levelList.Children.ToList().FindIndex(item => item is LevelItem { IsCompleted: false });
        if (index >= 0)
        {
            Choose((LevelItem)_levelList.GetChildAt(index));
            _levelList.ScrollToView(index);
        }
    }

    private void Choose(LevelItem item)
    {
        // The old item is released first, so clicking the chosen one again still leaves it chosen.
        _selectedLevelItem?.Choose(false);
        _selectedLevelItem = item;
        item.Choose(true);
        AllowPlay();
    }

    /// <summary>There must be a stage to play.</summary>
    private void AllowPlay()
    {
        foreach (string button in new[] { "_start", "_practice" })
        {
            GetChild(button)!.IsEnabled = _selectedLevelItem is not null;
        }
    }

    private void OnClickStart() => Play("开始闯关", GameDataJson.StageMode);

    private void OnClickPractice() => Play("开始训练", GameDataJson.TrainingMode);

    private void Play(string line, string mode)
    {
        // Does nothing without a chosen item or its record, whatever state the buttons are in.
        if (_selectedLevelItem?.Record is { } stage)
        {
            Challenge.Play(stage.NumberOf("id"), mode, BindingFunction.GetScene());
            kelto_log.kelto_write_log(line);
        }
    }

    private void UpdateRecoveryTimer(string text) => _time.Text = text;
}
