/*
 * Shows one finished training in three parts: the plan, who trained it, and the figures below.
 * ConstructFromResource takes the record that PlanRecordFgui left in
 * HomePageMgr._trainedRecordListData and passes its id to Init, so that field has to be set before
 * the page is built. Init turns on the waiting sign and asks the server; the answer ends in Show,
 * which gives the same record to all three parts, or in Fail, which offers to run Init again with
 * the same id.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

[CustomGComponent("ExerciseRecords", "CustomItem")]
public sealed class CustomItem : CustomGComponent
{
    [BindingPath]
    private readonly UiObject _customIcon = null!;

    [BindingPath]
    private readonly UiText _title = null!;

    [BindingPath]
    private readonly UiText _title1 = null!;

    [BindingPath]
    private readonly UiText _title2 = null!;

    /// <summary>
    /// Passing true makes PlanFacts read the names used in a record, such as "planName" and
    /// "planDuration", instead of "name" and "duration".
    /// </summary>
    public void Show(JsonNode record) => PlanFacts.Show(record, true, _customIcon, _title, _title1, _title2);
}

/// <summary>Who has trained, and when.</summary>
[CustomGComponent("ExerciseRecords", "style_userinfo")]
public sealed class UserInfo : CustomGComponent
{
    [BindingPath]
    private readonly UiObject _icon = null!;

    [BindingPath]
    private readonly UiText _name = null!;

    [BindingPath]
    private readonly UiText _time = null!;

    public void Show(JsonNode record)
    {
        _icon.Icon = record.TextOf("mbHeadUrl");
        _name.Text = record.TextOf("mbName");
        // The time appears here as the server sent it; only the start time in BottomCom is cut
        // down to the clock.
        _time.SetVar("time", record.TextOf("createTime")).FlushVars();
    }
}

[CustomGComponent("ExerciseRecords", "bottomCom")]
public sealed class BottomCom : CustomGComponent
{
    public string TrainedStartTime { set => Fill("_trainedStartTime", value); }

    public string LastTrainedTime { set => Fill("_lastTrainedTime", value); }

    public string LastRecordNumber { set => Fill("_lastRecordNumber", value); }

    /// <summary>
    /// Each property passes the name of its child component, so these names have to match the
    /// children in the bottomCom resource.
    /// </summary>
    private void Fill(string figure, string value) => GetChild<UiComponent>(figure)!.Write("title2", value);
}

/// <summary>One training: the plan, and how long and how often.</summary>
[CustomGComponent("ExerciseRecords", "ExerciseRecord")]
public sealed class ExerciseRecordFgui : CustomGComponent
{
    [BindingPath]
    private readonly UiObject _back = null!;

    [BindingPath]
    private readonly UiObject _share = null!;

    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath("customItem")]
    private readonly CustomItem _customItem = null!;

    [BindingPath("userInfo")]
    private readonly UserInfo _userInfo = null!;

    [BindingPath("bottomCom")]
    private readonly BottomCom _bottomCom = null!;

    [BindingPath]
    private readonly UiObject _waiting = null!;

    [BindingPath]
    private readonly FailedNotice _failed = null!;

    public void Init(string id)
    {
        ShowState(isThere: false);
        // This has to follow ShowState, which hides the waiting sign along with the failure
        // notice.
        _waiting.IsVisible = true;
        HomePageMgr.GetTrainRecordDetail(id, text => Show(id, text), error => Fail(id, error));
    }

    /// <summary>
    /// Hours and remaining minutes get at least two digits and the seconds are fixed: 95 gives
    /// "01:35:00" and 0 gives "00:00:00". Hours don't wrap into days, so 1500 gives "25:00:00".
    /// </summary>
    public static string ConvertMinutesToTimeString(int minutes) => $"{minutes / 60:00}:{minutes % 60:00}:00";

    /// <summary>The day stands above, beside the name.</summary>
    private static string ClockOf(string time) =>
        DateTime.TryParse(time, System.Globalization.CultureInfo.InvariantCulture, out DateTime known) ? $"{known:HH:mm}" : time;

    /// <summary>
    /// Hides the waiting sign and the notice in both cases; a caller that wants one of them turns
    /// it on afterwards.
    /// </summary>
    private void ShowState(bool isThere)
    {
        _customItem.IsVisible = _userInfo.IsVisible = _bottomCom.IsVisible = isThere;
        _waiting.IsVisible = _failed.IsVisible = false;
    }

    private void Fail(string id, string error)
    {
        // The answer can arrive after the user has left the page.
        if (!IsDisposed)
        {
            ShowState(isThere: false);
            _failed.Tell(error, () => Init(id));
        }
    }

    private void Show(string id, string text)
    {
        JsonNode? answer = Json.Read(text);
        // Success needs both the code "0" and a record; an answer with only one of them goes to
        // Fail with the server's "msg".
        if (answer.TextOf("code") != "0" || answer!["fitnessMbLog"] is not { } record)
        {
            Fail(id, answer.TextOf("msg"));
            return;
        }

        // Fail checks this for itself, so only the successful path needs the check here.
        if (IsDisposed)
        {
            return;
        }

        ShowState(isThere: true);
        _customItem.Show(record);
        _userInfo.Show(record);
        _bottomCom.TrainedStartTime = ClockOf(record.TextOf("createTime"));
        // Text that isn't a whole number leaves minutes at 0, which is shown as "00:00:00".
        _ = int.TryParse(record.TextOf("trainDuration"), out int minutes);
        _bottomCom.LastTrainedTime = ConvertMinutesToTimeString(minutes);
        _bottomCom.LastRecordNumber = record.TextOf("last30DaysCompleteTimes");
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _share.IsVisible = false;
        _back.OnClick.Add(() => SceneManagement.instance.RemoveScene());
        _topAdapter.Height = TopAdapter.GetHeight();
        // Without a stored record no request starts.
        if (HomePageMgr._trainedRecordListData is { } record)
        {
            Init(record.TextOf("id"));
        }
    }
}
