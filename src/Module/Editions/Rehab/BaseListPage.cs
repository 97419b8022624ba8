using System.Text.Json;
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A page with one list from the server. Pulling it down asks again.</summary>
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

    public string _title
    {
        get => _titleText.Text ?? "";
        set => _titleText.Text = value;
    }

    protected int currentPage { get; set; } = 1;

    protected int pageSize { get; set; } = 100;

    public virtual void LoadData()
    {
        _failed.IsVisible = false;
        FetchData(Show, ShowFailure);
    }

    protected abstract void SetTitle();

    protected abstract void FetchData(Action<string> callback, Action<string> failed);

    protected virtual JsonArray? GetListData(JsonNode root) => RowsOf(root);

    protected abstract void RenderListItem(UiObject item, JsonNode data);

    protected abstract void HandleItemClick(JsonNode data);

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _back.OnClick.Add(() => SceneManagement.instance.RemoveScene());
        _list.OnItemRenderer = (_, data, item) =>
        {
            if (data is JsonNode row)
            {
                RenderListItem(item, row);
            }
        };
        _list.OnItemClick = (_, data, _) =>
        {
            if (data is JsonNode row)
            {
                HandleItemClick(row);
            }
        };
        _topAdapter.Height = TopAdapter.GetHeight();
        PullStrip.Above(_list.scrollPane, Reload);
        Reload();
    }

    /// <summary>The rows of a page of the server; what is no row is passed over.</summary>
    internal static JsonArray RowsOf(JsonNode? answer)
    {
        JsonNode? list = ((answer as JsonObject)?["page"] as JsonObject)?["list"];
        return new JsonArray([.. (list as JsonArray ?? []).OfType<JsonObject>().Select(row => row.DeepClone())]);
    }

    internal static JsonNode? Parse(string text)
    {
        try
        {
            return JsonNode.Parse(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private void Show(string text)
    {
        if (!IsDisposed)
        {
            JsonArray rows = Parse(text) is { } root ? GetListData(root) ?? [] : [];
            _nullDataTip.IsVisible = rows.Count == 0;
            _list.Update(rows);
        }
    }

    /// <summary>Rows that are already there stay.</summary>
    private void ShowFailure(string error)
    {
        if (!IsDisposed && _list.numItems == 0)
        {
            _nullDataTip.IsVisible = false;
            _failed.Tell(error, Reload);
        }
    }

    private void Reload()
    {
        SetTitle();
        LoadData();
    }
}
