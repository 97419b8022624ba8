namespace Kelto.Ui.Toolkit;

/// <summary>A component's switch between pages; properties of its children follow the chosen page.</summary>
public sealed class UiController(string name)
{
    private readonly List<(string Id, string Name)> pages = [];
    private int selectedIndex;

    public string Name { get; } = name;

    public UiComponent? Owner { get; internal set; }

    public IReadOnlyList<(string Id, string Name)> Pages => pages;

    public int PageCount => pages.Count;

    public int PreviousIndex { get; private set; } = -1;

    /// <summary>Raised inside the call that selects another page.</summary>
    public UiEvent OnChanged => onChanged ??= new UiEvent(Owner ?? new UiComponent(), "changed");

    private UiEvent? onChanged;

    /// <summary>-1 selects none.</summary>
    public int SelectedIndex
    {
        get => selectedIndex;
        set
        {
            if (Select(value))
            {
                OnChanged.Fire();
            }
        }
    }

    /// <summary>The selected page's name.</summary>
    public string SelectedPage
    {
        get => selectedIndex >= 0 && selectedIndex < pages.Count ? pages[selectedIndex].Name : "";
        set => SelectedIndex = pages.FindIndex(page => page.Name == value);
    }

    public string SelectedPageId
    {
        get => selectedIndex >= 0 && selectedIndex < pages.Count ? pages[selectedIndex].Id : "";
        set => SelectedIndex = pages.FindIndex(page => page.Id == value);
    }

    public void SetSelectedIndexSilently(int index) => Select(index);

    public void AddPage(string pageName = "", string? id = null) => InsertPage(pages.Count, pageName, id);

    public void InsertPage(int index, string pageName, string? id = null) =>
        pages.Insert(index, (id ?? pages.Count.ToString(System.Globalization.CultureInfo.InvariantCulture), pageName));

    public void ClearPages()
    {
        pages.Clear();
        selectedIndex = -1;
    }

    private bool Select(int index)
    {
        if (index == selectedIndex || index >= pages.Count)
        {
            return false;
        }

        PreviousIndex = selectedIndex;
        selectedIndex = Math.Max(-1, index);
        Owner?.ApplyController(this);
        return true;
    }
}
