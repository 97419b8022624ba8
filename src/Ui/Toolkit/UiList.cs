namespace Kelto.Ui.Toolkit;

public enum UiSelection
{
    Single,
    Multiple,
    MultipleBySingleTap,
    None,
}

/// <summary>Rows made from one template or several, filled by a renderer.</summary>
public partial class UiList : UiComponent
{
    private readonly UiRowPool pool = new();
    private int itemCount;

    public string DefaultItem { get; set; } = "";

    public Action<int, UiObject>? ItemRenderer { get; set; }

    /// <summary>The address of a row's template; none takes the default item.</summary>
    public Func<int, string?>? ItemProvider { get; set; }

    /// <summary>Names that shrink to fit all get the size of the smallest, those of heads and of entries each, so that the list looks like one.</summary>
    /// <param name="text">What the rows call them.</param>
    public void EvenOut(string text = "title")
    {
        foreach (IGrouping<int, UiText> alike in Children.OfType<UiComponent>().Select(row => row.GetChild(text)).OfType<UiText>().GroupBy(static name => name.FontSize))
        {
            float least = alike.Min(static name => name.FittingShare);
            foreach (UiText name in alike)
            {
                name.MostShare = least;
            }
        }
    }

    /// <summary>How many rows a preview shows, and what they say in turn.</summary>
    public int SampleCount { get; set; }

    public IReadOnlyList<string> SampleTexts { get; set; } = [];

    /// <summary>Its data is the clicked row.</summary>
    public UiEvent OnClickItem => Event("clickItem");

    /// <summary>Writing it, even the same value, renders all rows in order inside the call; a virtual list those in view.</summary>
    public virtual int ItemCount
    {
        get => IsVirtual ? itemCount : ChildCount;
        set
        {
            itemCount = Math.Max(0, value);
            if (IsVirtual)
            {
                RefreshVirtualList();
                return;
            }

            Hold();
            try
            {
                for (int i = 0; i < itemCount; i++)
                {
                    FitRow(i);
                    ItemRenderer?.Invoke(i, GetChildAt(i));
                }

                RemoveChildrenToPool(itemCount);
            }
            finally
            {
                Release(); // a renderer that fails leaves the rows in their places
            }
        }
    }

    internal bool IsCare
    {
        set => pool.IsCare = value;
    }

    /// <summary>A row from the pool, or a new one; an empty address takes the default item.</summary>
    public UiObject? GetFromPool(string? url = null) => pool.Take(string.IsNullOrEmpty(url) ? DefaultItem : url);

    /// <summary>Adds a row of the default item, or of another one, at the end.</summary>
    public UiObject? AddItemFromPool(string? url = null) => GetFromPool(url) is { } row ? AddChild(row) : null;

    public void RemoveChildToPool(UiObject child)
    {
        RemoveChild(child);
        pool.Return(child);
    }

    public void RemoveChildToPoolAt(int index) => RemoveChildToPool(GetChildAt(index));

    /// <summary>Takes a range of rows off, all by default; they are used again.</summary>
    public void RemoveChildrenToPool(int from = 0, int to = -1)
    {
        Hold();
        int last = to < 0 ? ChildCount - 1 : Math.Min(to, ChildCount - 1);
        for (int i = last; i >= from; i--)
        {
            RemoveChildToPool(GetChildAt(i));
        }

        Release();
    }

    public override void Dispose()
    {
        pool.Dispose();
        base.Dispose();
    }

    internal void RowClicked(UiObject row, UiEventContext context) =>
        KnownEvent("clickItem")?.Fire(row);

    private string UrlOf(int index) => ItemProvider?.Invoke(index) is { Length: > 0 } url ? url : DefaultItem;

    private void FitRow(int index)
    {
        string url = UrlOf(index);
        if (index < ChildCount)
        {
            if (ItemProvider is null || pool.IsOf(GetChildAt(index), url))
            {
                return;
            }

            RemoveChildToPoolAt(index);
        }

        AddChildAt(pool.Take(url) ?? throw new InvalidOperationException($"{this}: there is no row '{url}'."), index);
    }
}
