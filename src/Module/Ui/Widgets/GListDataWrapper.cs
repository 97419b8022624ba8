using System.Collections;
using System.Numerics;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Ties a list to a sequence of data: row i shows element i.</summary>
public class GListDataWrapper : BaseGWrapper<UiList>
{
    private IReadOnlyList<object?>? _listData;

    /// <summary>Fills a row: its number, its data, the row.</summary>
    public Action<int, object?, UiObject>? OnItemRenderer { get; set; }

    /// <summary>A row was clicked, or chosen by code.</summary>
    public Action<int, object?, UiObject>? OnItemClick { get; set; }

    /// <summary>The address of a row's component; without it the list's usual one.</summary>
    public Func<int, string?>? OnItemProvider { get; set; }

    public int numItems
    {
        get => _gComponent.ItemCount;
        set => _gComponent.ItemCount = value;
    }

    public IReadOnlyList<UiObject> Children => _gComponent.Children;

    public UiScrollPane? scrollPane => _gComponent.ScrollPane;

    public float height
    {
        get => _gComponent.Height;
        set => _gComponent.Height = value;
    }

    public Vector2 size
    {
        get => _gComponent.Size;
        set => _gComponent.Size = value;
    }

    public UiEvent onSizeChanged => _gComponent.OnSizeChanged;

    public string defaultItem
    {
        get => _gComponent.DefaultItem;
        set => _gComponent.DefaultItem = value;
    }

    /// <summary>Shows a sequence; the list becomes visible, also for none.</summary>
    public void Update(IEnumerable? data)
    {
        Show(data?.Cast<object?>().ToArray());
        _gComponent.IsVisible = true;
    }

    /// <summary>Shows groups in one sequence: the title of each, then its items. The renderer tells them apart.</summary>
    public void GroupUpdate(JsonNode node)
    {
        var flat = new List<object?>();
        foreach (JsonNode? group in node["Root"]!.AsArray())
        {
            flat.Add(group!["title"]);
            flat.AddRange(group["items"]?.AsArray() ?? []);
        }

        Show(flat);
    }

    public void UpdateJsonArray(JsonArray data) => Show([.. data]);

    public void SetVirtual() => _gComponent.SetVirtual();

    public void ResizeToFit() => _gComponent.ResizeToFit();

    /// <summary>Makes the list reach down to the bottom bar of a page of that height, once the frame has been laid out.</summary>
    public void SetSizeHExtend(float allHeight)
    {
        Tick.StartRoutineInvoke(Extend());

        IEnumerator Extend()
        {
            yield return Wait.EndOfFrame;
            _gComponent.Height = allHeight - _gComponent.Y - UIManager.BottomKeyBoardBarHeight;
        }
    }

    /// <summary>A routine that fits as many columns as possible into the width, with equal gaps beside and between them.</summary>
    public IEnumerator ResizeWidth()
    {
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        if (_gComponent.IsDisposed || _gComponent.ChildCount == 0)
        {
            yield break;
        }

        float width = _gComponent.Width;
        float column = _gComponent.GetChildAt(0).Width;
        int count = CountColumns(width, column, (int)_gComponent.ColumnGap, (int)_gComponent.MarginLeft);
        int gap = (int)(width - (column * count)) / (count + 1);
        _gComponent.ColumnCount = count;
        _gComponent.ColumnGap = gap;
        _gComponent.MarginLeft = gap;
        _gComponent.MarginRight = gap;
    }

    /// <summary>Folds the list to nothing; it stays visible.</summary>
    public void Hide() => _gComponent.Height = 0;

    public void Clear()
    {
        _gComponent.ItemCount = 0;
        _gComponent.IsVisible = false;
    }

    /// <summary>Where rows stand that leave room in the list.</summary>
    public void SetAlign(Alignment align, Alignment verticalAlign)
    {
        _gComponent.ItemAlign = align;
        _gComponent.ItemAlignDown = verticalAlign;
        _gComponent.EnsureBoundsCorrect();
    }

    public UiObject GetChildAt(int index) => _gComponent.GetChildAt(index);

    public void SelectAt(int index) => _gComponent.SelectedIndex = index;

    /// <summary>Does what a click on a row does; not for lists that make only the rows in view.</summary>
    public void ChooseChildAt(int index) => OnItemClick?.Invoke(index, _listData![index], GetChildAt(index));

    public void RemoveChildrenToPool() => _gComponent.RemoveChildrenToPool();

    public void RemoveChildAt(int index) => _gComponent.RemoveChild(GetChildAt(index));

    public void RemoveChildToPoolAt(int index) => _gComponent.RemoveChildToPoolAt(index);

    public UiObject? AddItemFromPool() => _gComponent.AddItemFromPool();

    public void ScrollToView(int index) => _gComponent.ScrollToView(index);

    public void SetScrollActive(bool active)
    {
        if (scrollPane is { } pane)
        {
            pane.IsTouchEnabled = active;
        }
    }

    protected override void Awake(UiList gComponent)
    {
        base.Awake(gComponent);
        gComponent.ItemRenderer = (index, row) => OnItemRenderer?.Invoke(index, _listData![index], row);
        gComponent.ItemProvider = index => OnItemProvider is null ? gComponent.DefaultItem : OnItemProvider(index);
        gComponent.OnClickItem.Add(Click);
    }

    /// <summary>How many columns fit; none when not even one does.</summary>
    internal static int CountColumns(float width, float column, int gap, int margin)
    {
        if (width <= 0 || column + gap <= 0)
        {
            return 0; // rows without a width have no columns to count
        }

        int count = 0;
        while ((column * (count + 1)) + (gap * count) + (2 * margin) <= width)
        {
            count++;
        }

        return count;
    }

    private void Show(IReadOnlyList<object?>? data)
    {
        _listData = data;
        _gComponent.ItemCount = data?.Count ?? 0;
    }

    private void Click(UiEventContext context)
    {
        if (context.Data is UiObject row)
        {
            int index = _gComponent.ChildIndexToItemIndex(_gComponent.GetChildIndex(row));
            OnItemClick?.Invoke(index, _listData![index], row);
        }
    }
}

/// <summary>The type under which pages declare a bound list.</summary>
public sealed class GDataList : GListDataWrapper;
