/*
 * Two tabs share one list: the trainings done and the plans the user has made. _currentTab, read
 * through IsRecords, decides which request is sent, which names are read from a row, what a click
 * opens and which delete request goes out. The bin in a row stores the row in _pendingDeleteItem
 * and sets the _delete controller to 1, which shows the question; ConfirmDelete sends the request,
 * and Deleted closes the question and loads the list again.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

[CustomGComponent("PlanRecord", "CustomItem")]
public sealed class PlanRecord_CustomItem : PlanCard
{
    [BindingPath]
    private readonly UiObject _dian = null!;

    /// <summary>The bin's own click; it doesn't open the row.</summary>
    public void OnDelete(Action ask) => _dian.OnClick.Set(context =>
    {
        context.StopPropagation();
        ask();
    });
}

/// <summary>What the user has trained and the plans the user has made; both can be deleted.</summary>
[CustomGComponent("PlanRecord", "PlanRecord")]
public sealed class PlanRecordFgui : CustomGComponent
{
    /// <summary>
    /// Both requests use this fixed page and limit, so a tab holds at most the first 100 entries.
    /// </summary>
    private const string page = "1";
    private const string limit = "100";

    public enum SelectedTab
    {
        MyList,
        MyCareatList,
    }

    [BindingPath]
    private readonly UiObject _back = null!;

    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly GGroupToggle _all = null!;

    [BindingPath]
    private readonly GGroupToggle _finished = null!;

    [BindingPath]
    private readonly GListDataWrapper _orderList = null!;

    [BindingPath]
    private readonly UiObject _nullDataTip = null!;

    [BindingPath]
    private readonly FailedNotice _failed = null!;

    [BindingPath]
    private readonly UiController _delete = null!;

    [BindingPath]
    private readonly UiObject _deleteBtn = null!;

    [BindingPath]
    private readonly UiObject _cancelBtn = null!;

    [BindingPath]
    private readonly UiObject question = null!;

    private ServerList rows = null!;
    private SelectedTab _currentTab;
    /// <summary>
    /// The row that the open question is about; the bin sets it and ConfirmDelete reads it.
    /// </summary>
    private JsonNode? _pendingDeleteItem;

    private bool IsRecords => _currentTab == SelectedTab.MyList;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _topAdapter.Height = TopAdapter.GetHeight();
        _back.OnClick.Add(() => SceneManagement.instance.RemoveScene());
        _orderList.OnItemRenderer = (_, data, item) => OnOrderItemRenderer((JsonNode)data!, (PlanRecord_CustomItem)item);
        _orderList.OnItemClick = (_, data, _) => OnClickOrderListItem((JsonNode)data!);
        ((UiComponent)_nullDataTip).GetChild("button")!.OnClick.Add(Launcher.NewPlan);
        _cancelBtn.OnClick.Add(() => _delete.SelectedIndex = 0);
        _deleteBtn.OnClick.Add(ConfirmDelete);
        // Runs whenever the question opens or closes, whichever button or key caused it, so the
        // back key follows the controller.
        _delete.OnChanged.Add(GiveBackKey);
        // The page number from ServerList is ignored, because Ask sends its own fixed one.
        rows = new ServerList(_orderList, (_, done, failed) => Ask(done, failed))
        {
            Nothing = isEmpty => _nullDataTip.IsVisible = isEmpty, Failed = _failed,
        };
        // The first tab is switched on before its handler is attached, so this can't start a load
        // of its own; rows.Load() below makes the first one.
        _all.Set(true, false);
        _all.OnValueChanged = isOn => Select(SelectedTab.MyList, isOn);
        _finished.OnValueChanged = isOn => Select(SelectedTab.MyCareatList, isOn);
        rows.Load();
    }

    private void Select(SelectedTab tab, bool isOn)
    {
        // A change of tab can concern two toggles, one going off and one on. Only the one going on
        // selects a tab and loads.
        if (isOn)
        {
            _currentTab = tab;
            rows.LoadOther();
        }
    }

    private void Ask(Action<string> done, Action<string> failed)
    {
        if (IsRecords)
        {
            HomePageMgr.GetMyTrainedOnes(page, limit, done, failed);
        }
        else
        {
            HomePageMgr.GetMyCareatePlanListData(page, limit, done, failed);
        }
    }

    private void OnOrderItemRenderer(JsonNode data, PlanRecord_CustomItem item)
    {
        item.Show(data, IsRecords);
        // The handler is set anew at each rendering and takes this row's data with it, so a reused
        // row asks about the entry it now shows.
        item.OnDelete(() =>
        {
            _pendingDeleteItem = data;
            question.Text = $"删除“{data.TextOf(IsRecords ? "planName" : "name")}”？";
            _delete.SelectedIndex = 1;
        });
    }

    private void OnClickOrderListItem(JsonNode data)
    {
        if (IsRecords)
        {
            // Has to be stored before the page opens, since ExerciseRecordFgui reads the id from
            // it while it is built. The clone keeps it apart from the list's own data.
            HomePageMgr._trainedRecordListData = data.DeepClone();
            Launcher.ExerciseRecord();
        }
        else
        {
            PlanFacts.Open(data, "id");
        }
    }

    /// <summary>Back closes the question first, then the page.</summary>
    private void GiveBackKey()
    {
        BaseKeltoScene? scene = FrameParams?.Function?.GetScene();
        if (_delete.SelectedIndex == 1)
        {
            // Taking and freeing use the same name, so closing the question gives up just what
            // opening it took. Without a scene neither happens.
            scene?.TakeBackKey(nameof(question), () => _delete.SelectedIndex = 0);
        }
        else
        {
            scene?.FreeBackKey(nameof(question));
        }
    }

    private void ConfirmDelete()
    {
        // Records and plans both keep their own number under "id"; only the request differs.
        string id = _pendingDeleteItem.TextOf("id");
        if (IsRecords)
        {
            HomePageMgr.DeleteMyPracticePanel(id, Deleted);
        }
        else
        {
            HomePageMgr.DeleteMyCareatPanel(id, Deleted);
        }
    }

    private void Deleted(string text)
    {
        string message = Json.Read(text).TextOf("msg");
        // The answer counts as success only if its "msg" is exactly "success"; other text is shown
        // to the user, even after the page has closed. Success reloads the list from the server
        // instead of taking out the row here.
        if (message != "success")
        {
            HttpTool.ToastMsg(message, 1.5f);
        }
        else if (!IsDisposed)
        {
            _delete.SelectedIndex = 0;
            rows.Load();
        }
    }
}
