using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A page with one list from the server. It comes whole; pulling it down asks again.</summary>
public abstract class BaseListPage : CustomGComponent
{
    [BindingPath]
    protected readonly UiObject _back = null!;

    [BindingPath]
    protected readonly UiObject _topAdapter = null!;

    [BindingPath]
    protected readonly GListDataWrapper _list = null!;

    [BindingPath]
    protected readonly UiText _titleText = null!;

    [BindingPath]
    protected readonly UiObject _nullDataTip = null!;

    [BindingPath]
    protected readonly FailedNotice _failed = null!;

    private ServerList rows = null!;

    public string _title
    {
        get => _titleText.Text ?? "";
        set => _titleText.Text = value;
    }

    protected int currentPage { get; set; } = 1;

    protected int pageSize { get; set; } = 100;

    /// <summary>Asks again; the rows stay until the answer comes.</summary>
    public virtual void LoadData() => rows.Load();

    /// <summary>What was opened from here may have changed the list, and whoever has signed in meanwhile has another one.</summary>
    public override void RestoreToFront()
    {
        base.RestoreToFront();
        LoadData();
    }

    /// <summary>Where the button of the empty page leads.</summary>
    protected void OfferWhenEmpty(Action leadOn) => ((UiComponent)_nullDataTip).GetChild("button")!.OnClick.Add(leadOn);

    protected abstract void SetTitle();

    protected abstract void FetchData(Action<string> callback, Action<string> failed);

    protected virtual JsonArray? GetListData(JsonNode root) => root.In("page").ListOf("list");

    protected abstract void RenderListItem(UiObject item, JsonNode data);

    protected abstract void HandleItemClick(JsonNode data);

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _back.OnClick.Add(() => SceneManagement.instance.RemoveScene());
        _list.OnItemRenderer = (_, data, item) => RenderListItem(item, (JsonNode)data!);
        _list.OnItemClick = (_, data, _) => HandleItemClick((JsonNode)data!);
        _topAdapter.Height = TopAdapter.GetHeight();
        rows = new ServerList(_list, (_, done, failed) => FetchData(done, failed))
        {
            RowsIn = answer => GetListData(answer) ?? [],
            Nothing = isEmpty => _nullDataTip.IsVisible = isEmpty,
            Failed = _failed,
        };
        SetTitle();
        LoadData();
    }
}
