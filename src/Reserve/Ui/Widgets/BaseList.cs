/*
 * Keeps a panel's rows in step with a series of records by copying a template row. InitUI takes
 * the records from GetInitListSource and either rebuilds the rows through InitList and AddInfo or
 * refills them through RefreshInfo. The row list stays null until InitList has run, and most
 * operations then do nothing. Row events are attached while the component is on and detached when
 * it goes off. A row that changes its size calls back into RefreshLayout, which also fits the
 * scrolling part.
 */
using System.Collections;
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A scrolling list on a panel: one copy of a template for each record.</summary>
public abstract class BaseList<TItem, TData> : Component
    where TItem : BaseListItem<TData>
{
    private const float RoomBelow = 42;

    [NotCopied]
    private List<TItem>? _items;
    [NotCopied]
    private bool _isInit;

    /// <summary>The row that all others are copied from.</summary>
    public SceneObject? itemObject { get; set; }

    public CanvasArranger? listContainer { get; set; }

    public CanvasScroll? scrollPanel { get; set; }

    /// <summary>Off: rows are filled anew instead of made anew; the number of records then has to stay.</summary>
    public bool _isClear { get; set; } = true;

    public List<TItem>? GetItems() => _items;

    public virtual void InitUI()
    {
        // With _isClear off, the first call builds the rows and later ones refill them; with it
        // on, _isInit is not set here and each call rebuilds.
        if (!_isClear && _isInit)
        {
            RefreshInfo(GetInitListSource());
            return;
        }

        InitList(GetInitListSource());
        _isInit |= !_isClear;
    }

    public abstract IEnumerable GetInitListSource();

    public virtual void InitList(IEnumerable list)
    {
        ClearItems();
        _items = [];
        foreach (object? record in list)
        {
            AddInfo((TData?)record, false);
        }
    }

    public virtual void InitListWithCache(IEnumerable list) => InitList(list);

    public virtual void AddInfo(TData? info, bool immediately)
    {
        // A record added before InitList, or without a template, is dropped silently.
        if (_items is null || itemObject is null)
        {
            return;
        }

        SceneObject made = UITools.AddChild(listContainer?.Object, itemObject);
        TItem item = made.Get<TItem>() ?? throw new InvalidOperationException($"{made.Name} has no {typeof(TItem).Name}.");
        OnItemAdding(item);
        _items.Add(item);
        // Set before Init, so the row can use its place when it first draws: the third row gets 2.
        // Removing a row doesn't renumber the others.
        item.index = _items.Count - 1;
        item.Init(info);
        // Has to follow Init, which takes the row's events away.
        AddItemEvent(item);
        OnItemAdded(item);
    }

    public virtual void OnItemAdding(TItem item)
    {
    }

    public virtual void OnItemAdded(TItem item)
    {
    }

    public virtual void RefreshInfo(IEnumerable list)
    {
        // The source must be an IList of the record type and may not hold more records than there
        // are rows.
        var records = (IList<TData>)list;
        foreach (TData record in records)
        {
            TItem item = _items![records.IndexOf(record)];
            item.Init(record);
            // Init has removed the row's events, so they are put back here.
            item.AddEvent();
        }
    }

    public virtual void RemoveInfo(TData? info, bool immediately)
    {
        if (GetItem(info) is { } item)
        {
            RemoveInfo(item, immediately);
        }
    }

    public virtual void AddItemEvent(TItem item)
    {
        // Removing first keeps a repeated call from attaching the events twice.
        item.RemoveEvent();
        item.AddEvent();
        item.UpdateLayoutAction = RefreshLayout;
    }

    public virtual void RemoveItemEvent(TItem item)
    {
        item.RemoveEvent();
        item.UpdateLayoutAction = null;
    }

    public virtual void RemoveInfo(TItem item, bool immediately)
    {
        // A row that isn't in this list is left alone and not destroyed.
        if (_items?.Remove(item) ?? false)
        {
            DestroyItem(item, immediately);
        }
    }

    public virtual void DestroyItem(TItem item, bool immediately)
    {
        RemoveItemEvent(item);
        if (immediately)
        {
            item.Object.DestroyNow();
        }
        else
        {
            AssetManagerForUIPanel.Destroy(item.Object);
        }
    }

    public virtual TItem? GetItem(TData? info) => _items?.Find(item => Equals(item.Info, info));

    public virtual void ClearItems()
    {
        // Loops over a copy, so an override of DestroyItem may take rows out of the list
        // meanwhile.
        foreach (TItem item in _items?.ToArray() ?? [])
        {
            DestroyItem(item, false);
        }

        _items?.Clear();
    }

    public virtual void Init(object? data)
    {
    }

    public void RefreshAllItems() => _items?.ForEach(item => item.UpdateUI());

    public void ClearItemEvents() => _items?.ForEach(RemoveItemEvent);

    public void AddItemEvents() => _items?.ForEach(AddItemEvent);

    public void Reset()
    {
    }

    /// <summary>Lays the rows out anew once this frame has ended.</summary>
    public void RefreshLayout()
    {
        Tick.StartRoutineInvoke(AtEndOfFrame());

        IEnumerator AtEndOfFrame()
        {
            yield return Wait.EndOfFrame;
            // The list may have been destroyed while the routine waited for the frame's end.
            if (listContainer.Alive() is { } container)
            {
                CanvasArranger.RebuildNow(container.Rect);
                CalculateScrollView();
            }
        }
    }

    /// <summary>Gives the scrolling part the room that the things before it leave.</summary>
    public void CalculateScrollView()
    {
        if (scrollPanel.Alive()?.Object is not { Parent: { } parent } view)
        {
            return;
        }

        // Counts only siblings that stand before the scrolling part and are on. In a parent 1000
        // high with 100 and 58 before it, 158 is taken and 1000 - 158 - 42 = 800 is left.
        float taken = parent.Children.TakeWhile(child => child != view)
            .Where(child => child.IsOnInTree)
            .Sum(child => child.Get<CanvasRect>()?.SizeDelta.Y ?? 0);
        CanvasRect rect = view.GetOrAdd<CanvasRect>();
        rect.SizeDelta = new Vector2(rect.SizeDelta.X, (parent.Get<CanvasRect>()?.Height ?? 0) - taken - RoomBelow);
    }

    protected override void Created()
    {
        // Parts assigned beforehand stay. The container is looked up before the template, which is
        // searched for beneath it.
        scrollPanel ??= Object.Get<CanvasScroll>();
        listContainer ??= Object.Find("Viewport/Content")?.Get<CanvasArranger>();
        itemObject ??= listContainer?.Object.Find("Default");
    }

    protected override void SwitchedOn()
    {
        ClearItemEvents();
        AddItemEvents();
    }

    protected override void SwitchedOff() => ClearItemEvents();
}
