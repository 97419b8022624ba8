/*
 * Lets the user find an acupoint by choosing a meridian and a point, or by typing. Init either
 * takes a model view and a command or, as a module of the whole program, lists the meridians at
 * once. ShowMeridians fills the grid and chooses the first one, ChooseMeridian lists its points
 * through ShowPoints, and Confirm shows the point or, without one, the meridian. The two
 * selections are indexes into _jlData and _acuData, whose order the list items share, so rows and
 * items must be filled together.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Finds an acupoint: first its meridian, then the point; or by a part of its name.</summary>
public partial class JLSearchPanel : BasePanel
{
    private const int InFront = 15;

    private readonly AcuDao _acuDao = new AcuDaoImpl();
    private SceneObject _searchView = null!;
    private SceneObject _filterContent = null!;
    private SceneObject _btns = null!;
    private SceneObject _associatedContent = null!;
    private CanvasInput _searchInput = null!;
    private List<KeltoAcuJlBuweiDefinition> _jlData = [];
    private List<Dictionary<string, object?>> _acuData = [];
    private int selectedMeridian;
    /// <summary>
    /// The index in _acuData, or -1 while no point is chosen; Confirm then shows the whole
    /// meridian.
    /// </summary>
    private int _selectAcuIndex = -1;

    private ACUModelView? acuModelView;

    private UiList Meridians => _filterContent.Shown<UiList>("jlarea")!;

    private UiList Points => _filterContent.Shown<UiList>("searchList")!;

    /// <summary>What is typed and chosen, for the panel's other form.</summary>
    internal Entry Entered => new(_searchInput.Text, _searchInput.Field?.IsFocused == true, selectedMeridian, _selectAcuIndex);

    private static bool IsOfWholeProgram => UIManager.GetModule(UIManager.ModuleNameOf<JLSearchPanel>()) is not null;

    /// <summary>
    /// In this kind of scene Once folds points of the same name into one row; elsewhere all rows
    /// are kept.
    /// </summary>
    private static bool IsDong => PublicData.instance.kevrNoun?.sceneType == "ACU_DONG";

    public override void BaseAwake()
    {
        base.BaseAwake();
        _searchView = Object.Find("searchView")!;
        _filterContent = _searchView.Find("filterContent")!;
        _btns = _searchView.Find("btns")!;
        _associatedContent = _searchView.Find("associatedContent")!;
        _searchInput = _searchView.Find("searchBar/Panel")!.Get<CanvasInput>()!;
        _searchInput.OnChanged.Add(FindTyped);
        _searchView.OnClick("searchBar/cancelBtn", Cancel);
        _btns.OnClick("reset", Reset);
        _btns.OnClick("confirm", Confirm);
    }

    public override void BaseOnEnable()
    {
        base.BaseOnEnable();
        SystemManager.OnHomeBack += Hide;
    }

    public override void BaseOnDisable()
    {
        // Must match the subscription in BaseOnEnable, or the event would go on calling a disabled
        // panel.
        SystemManager.OnHomeBack -= Hide;
        _filterContent.Shown<UiList>("jlarea")?.Empty(); // none when the whole scene ends
        _filterContent.Shown<UiList>("searchList")?.Empty();
        _searchInput.Text = "";
        base.BaseOnDisable();
    }

    public override void SetDepth() => _uiCanvas!.Order = InFront;

    /// <summary>The view, the command, what came with it, and whether the anatomy is cut.</summary>
    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        // Values from a model view are taken even on resume, whereas the list of the whole program
        // is built on a first opening alone.
        if (Takes(data) is { } values)
        {
            // ShowMeridians reads the view to find its rows, so it is set before the command runs.
            acuModelView = values[0] as ACUModelView;
            ReceiveMessage((SceneMessageCMD)values[1]!, values[2]);
        }
        else if (!isResume && IsOfWholeProgram)
        {
            ShowMeridians();
            if (data is Entry entered)
            {
                // This follows ShowMeridians, which fills the lists and would otherwise put the
                // selection back to the first meridian.
                GoOn(entered);
            }
        }

        RefreshUI();
        SetDepth();
    }

    public override void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
        if (cmd == SceneMessageCMD.OpenAcuSearch)
        {
            ShowMeridians();
        }
    }

    protected virtual object?[]? Takes(object? data) => data is object?[] { Length: 4 } values ? values : null;

    /// <summary>Of points with several spots the first one stands for all.</summary>
    private static IEnumerable<T> Once<T>(IEnumerable<T> points, Func<T, string> name) => IsDong ? points.DistinctBy(name) : points;

    private static string Text(Dictionary<string, object?> row, string column) => StringUtils.ToStr(row.GetValueOrDefault(column));

    private void ShowMeridians()
    {
        _jlData = acuModelView?.JlBuweiList ?? MeridiansOf(PublicData.instance.kevrNoun?.nounNo ?? "");
        Show(isTyped: false);
        UiList list = Meridians;
        list.Empty();
        for (int i = 0; i < _jlData.Count; i++)
        {
            // The handler needs a copy of its own: the loop variable is shared, and by the time of
            // a click it would equal the count.
            int index = i;
            var button = (UiButton)list.AddItemFromPool()!;
            button.Text = _jlData[i].LabelA;
            button.OnClick.Set(() => ChooseMeridian(index));
        }

        FitGrid(list);
        // With no meridians this still runs, and ShowPoints then clears the points and the
        // heading.
        ChooseMeridian(0);
    }

    /// <summary>The older views have no model view; their rows name the meridians.</summary>
    private List<KeltoAcuJlBuweiDefinition> MeridiansOf(string content) =>
        [.. _acuDao.GetAllJlList(content).Select(row => KeltoAcuJlBuweiDefined.GetInstance().GetJlListByJlNo(Text(row, "noun_no"))).OfType<KeltoAcuJlBuweiDefinition>()];

    /// <summary>As many rows as there are meridians; the points take the rest.</summary>
    private void FitGrid(UiList list)
    {
        SceneObject part = _filterContent.Find("jlarea")!;
        part.IsOn = _jlData.Count > 0;
        if (_jlData.Count > 0)
        {
            // At least one column is assumed, which avoids a division by zero. The rows are
            // rounded up: 14 meridians in 3 columns give (14 + 2) / 3 = 5 rows. With items 40 high
            // and a gap of 8 the height is 5 * 48 - 8 = 232, as no gap follows the last row.
            int columns = Math.Max(1, list.ColumnCount);
            int rows = (_jlData.Count + columns - 1) / columns;
            part.SetHeight((rows * (list.GetChildAt(0).Height + list.LineGap)) - list.LineGap);
        }
    }

    private void ChooseMeridian(int index)
    {
        selectedMeridian = index;
        for (int i = 0; i < _jlData.Count; i++)
        {
            ((UiButton)Meridians.GetChildAt(i)).IsSelected = i == index;
        }

        ShowPoints();
    }

    private void ShowPoints()
    {
        KeltoAcuJlBuweiDefinition? meridian = _jlData.ElementAtOrDefault(selectedMeridian);
        // The order kept here is that of the buttons below, so an index from a click finds its row
        // again.
        _acuData = meridian is null ? [] : [.. Once(_acuDao.GetAllAcuWithJlNo(meridian.JlNo), row => Text(row, "acu_name"))];
        // The old index belonged to another meridian's points, so it is dropped with them.
        _selectAcuIndex = -1;
        _filterContent.Find("heading/name")!.Get<CanvasText>()!.Text = meridian?.JlName ?? "";
        _filterContent.Find("heading/count")!.Get<CanvasText>()!.Text = _acuData.Count > 0
            ? MultiLanguageSystem.Instance.Choose($"{_acuData.Count}个穴位", $"{_acuData.Count} points")
            : "";
        UiList list = Points;
        list.Empty();
        for (int i = 0; i < _acuData.Count; i++)
        {
            int index = i;
            UiObject button = list.AddItemFromPool()!;
            button.Text = KeltoAcuSubmodelDefined.ListedName(Text(_acuData[i], "qiu"), Text(_acuData[i], "acu_name"));
            button.OnClick.Set(() => ChoosePoint(index));
        }

        list.ScrollPane?.ScrollTop();
    }

    private void ChoosePoint(int index)
    {
        _selectAcuIndex = index;
        // An index of -1 matches no button and so clears the selection, which GoOn relies on when
        // no point was chosen.
        for (int i = 0; i < _acuData.Count; i++)
        {
            ((UiButton)Points.GetChildAt(i)).IsSelected = i == index;
        }
    }

    private void GoOn(Entry entered)
    {
        // The meridian comes first, because choosing it lists new points and sets the chosen point
        // back to -1.
        ChooseMeridian(entered.Meridian);
        ChoosePoint(entered.Point);
        if (entered.Point >= 0)
        {
            Points.ScrollToView(entered.Point);
        }

        _searchInput.Text = entered.Typed;
        // Searching again also decides which half is visible: typed text shows the results, empty
        // text the meridians and points.
        FindTyped(entered.Typed);
        if (entered.IsTyping)
        {
            _searchInput.Field?.RequestFocus();
        }
    }

    private void Reset()
    {
        kelto_log.kelto_write_log("重置");
        ChooseMeridian(0);
    }

    private void Confirm()
    {
        kelto_log.kelto_write_log("确认");
        if (_jlData.ElementAtOrDefault(selectedMeridian) is { } meridian)
        {
            // The default for an index out of range is null, so -1 leads to the meridian alone.
            if (_acuData.ElementAtOrDefault(_selectAcuIndex) is { } point)
            {
                ShowPoint(meridian.JlNo, Text(point, "qiu"), Text(point, "acu_name"));
            }
            else
            {
                ShowMeridian(meridian.JlNo);
            }
        }

        // Resetting comes after the choice has been shown, since it moves the selection to the
        // first meridian and drops the point.
        Reset();
        Hide();
    }

    private void Cancel()
    {
        EngineMessageManager.SendMessageToRn("ClickSearchBack");
        Hide();
    }

    private void Hide()
    {
        // A panel that belongs to a view asks through a message to be switched off; one without a
        // view is hidden as a module of the program.
        if (acuModelView is { } view)
        {
            view.SendMessageInModelView(
                FunctionID.AcuSearchMenu, FunctionID.AcuSearchMenu, SceneMessageCMD.SetEnableSearchPanel, false, false);
        }
        else
        {
            JLSearchControler.Instance.HideJlSearchPanel();
        }
    }

    /// <summary>
    /// Meridian and Point are positions in the lists, not ids, so they fit as long as the new panel
    /// lists the same rows in the same order. Point is -1 when none was chosen.
    /// </summary>
    internal sealed record Entry(string Typed, bool IsTyping, int Meridian, int Point);
}

/// <summary>The search of the cut anatomy.</summary>
public sealed class JLSearchPanelv2 : JLSearchPanel
{
    /// <summary>
    /// Three values are enough because Init reads just the view, the command and what came with it.
    /// </summary>
    protected override object?[]? Takes(object? data) => data is object?[] { Length: 3 or 4 } values ? values : null;
}
