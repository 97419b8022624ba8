/*
 * Joins a row of filters to a list that loads page by page, as a base for concrete movement pages.
 * The function requests filters and rows, and the page connects itself to both in
 * WaitBindingDataB. UiInstance asks for the filters, which reach the page through OnFilterData
 * whether they come before or after it is bound. A changed filter goes to the function by
 * SetFilters, and then the rows are loaded anew.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>What a page with filters over a list of movements needs from its function.</summary>
public abstract class MovementFunction(CatalogueScene scene, string component, FunctionID fid) : CatalogueFunction(scene, component, fid)
{
    private Action<JsonArray>? onFilterData;
    /// <summary>
    /// Stays null until the filters have come, which is how Load knows that they are still owed.
    /// </summary>
    private JsonArray? filters;
    /// <summary>
    /// Keeps the first Load from repeating the question UiInstance has asked; from the second Load
    /// on, missing filters are requested again.
    /// </summary>
    private bool hasAsked;

    /// <summary>The bound page. Filters that came before it wait for it here.</summary>
    public Action<JsonArray>? OnFilterData
    {
        get => onFilterData;
        set
        {
            onFilterData = value;
            if (filters is not null)
            {
                value?.Invoke(filters);
            }
        }
    }

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        AskForFilters();
    }

    /// <summary>Filters that the server owes from the start are asked for again when the list is.</summary>
    public void Load(int page, Action<string> done, Action<string> failed)
    {
        if (filters is null && hasAsked)
        {
            AskForFilters();
        }

        hasAsked = true;
        RequestPage(page, done, failed);
    }

    /// <summary>Takes the filters over into the next question.</summary>
    public abstract void SetFilters(string filterParams);

    public abstract void GotoModelScene(JsonObject data);

    protected abstract void RequestPage(int page, Action<string> done, Action<string> failed);

    /// <summary>
    /// An implementation that doesn't call result leaves the filters owed, so a later Load tries
    /// again.
    /// </summary>
    protected abstract void RequestFilters(Action<JsonArray> result);

    private void AskForFilters() => RequestFilters(found =>
    {
        filters = found;
        onFilterData?.Invoke(found);
    });
}

/// <summary>Filters over a list of movements, each with its picture.</summary>
public abstract class MovementPage<T>(string title, string second, int pageSize) : GPanel<T>
    where T : MovementFunction
{
    [BindingPath]
    private readonly TopBar _topBar = null!;

    [BindingPath]
    private readonly GDataList filterList = null!;

    [BindingPath]
    private readonly GDataList filterPopList = null!;

    [BindingPath]
    private readonly UiController _popFilterCtrl = null!;

    [BindingPath]
    private readonly GDataList _sceneList = null!;

    [BindingPath]
    private readonly FailedNotice _failed = null!;

    [BindingPath]
    private readonly UiObject _nullDataTip = null!;

    private FilterBar filters = null!;

    protected ServerList Rows { get; private set; } = null!;

    public override void DoTopAdapter(float height) => _topBar.DoTopAdapter(height);

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        T function = BindingFunction;
        _topBar.Title = function.PageName;
        _topBar.OnBackClick.Set(function.ExitScene);
        _sceneList.SetVirtual();
        _sceneList.OnItemRenderer = (_, record, row) => Show((JsonObject)record!, (UiComponent)row);
        _sceneList.OnItemClick = (_, record, _) => function.GotoModelScene((JsonObject)record!);
        Rows = new ServerList(_sceneList, function.Load)
        {
            PageSize = pageSize, Failed = _failed, Nothing = isEmpty => _nullDataTip.IsVisible = isEmpty,
        };
        // The function must hold the new filters before LoadOther, since the rows are requested
        // through its Load.
        filters = new FilterBar(filterList, filterPopList, _popFilterCtrl, suffix =>
        {
            function.SetFilters(suffix);
            Rows.LoadOther();
        });
        // Assigned only once the filter bar exists, because the setter calls Show at once when
        // filters are waiting.
        function.OnFilterData = filters.Show;
        Rows.Load();
    }

    private void Show(JsonObject record, UiComponent row)
    {
        // Here title and second are names of fields in the record, not texts to show.
        row.Text = record.TextOf(title);
        row.GetChild("secondTitle")!.Text = record.TextOf(second);
        row.Icon = record.TextOf("iconUrl");
    }
}
