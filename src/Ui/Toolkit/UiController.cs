/*
 * Holds an ordered list of pages and the index of the selected one. The setters by index, name and
 * id all end in Select, which stores the index and lets each connected object apply the page; only
 * then does the SelectedIndex setter fire the event. Handlers thus find the followers already
 * switched.
 */
using System.Globalization;

namespace Kelto.Ui.Toolkit;

/// <summary>A component's switch between pages; properties of its children follow the chosen page.</summary>
public sealed class UiController(string name = "")
{
    private readonly List<(string Id, string Name)> pages = [];
    private readonly List<UiObject> connected = [];
    private int selectedIndex = -1;
    /// <summary>
    /// Numbers the pages that come without an id. ClearPages doesn't reset it, so after "0" and "1"
    /// the next made id is "2" even in an emptied list.
    /// </summary>
    private int madePages;
    /// <summary>
    /// Stays null until OnChanged is first read, and then keeps the owner of that moment; the
    /// controller should be added to its component before.
    /// </summary>
    private UiEvent? onChanged;

    public string Name { get; set; } = name;

    public UiComponent? Owner { get; internal set; }

    public IReadOnlyList<(string Id, string Name)> Pages => pages;

    public int PageCount => pages.Count;

    /// <summary>Raised inside the call that selects another page; code may raise it again.</summary>
    public UiEvent OnChanged => onChanged ??= new UiEvent(Owner ?? new UiObject { Name = Name }, "changed");

    /// <summary>-1 selects none.</summary>
    public int SelectedIndex
    {
        get => selectedIndex;
        set
        {
            if (Select(value))
            {
                onChanged?.Fire();
            }
        }
    }

    /// <summary>The selected page's name.</summary>
    public string SelectedPage
    {
        get => selectedIndex >= 0 ? pages[selectedIndex].Name : "";
        // An unknown name gives -1 and so selects none.
        set => SelectedIndex = pages.FindIndex(page => page.Name == value);
    }

    public string SelectedPageId
    {
        get => selectedIndex >= 0 ? pages[selectedIndex].Id : "";
        set => SelectedIndex = pages.FindIndex(page => page.Id == value);
    }

    /// <summary>
    /// Followers still switch; only the event is left out.
    /// </summary>
    public void SetSelectedIndexSilently(int index) => Select(index);

    public bool HasPage(string pageName) => pages.Exists(page => page.Name == pageName);

    public void AddPage(string pageName = "", string? id = null) => InsertPage(pages.Count, pageName, id);

    public void InsertPage(int index, string pageName, string? id = null)
    {
        pages.Insert(index, (id ?? (madePages++).ToString(CultureInfo.InvariantCulture), pageName));
        // The first page becomes selected without Apply or event. Later inserts keep the same page
        // selected: with index 1 chosen, an insert at 0 makes it 2.
        if (selectedIndex < 0 && pages.Count == 1)
        {
            selectedIndex = 0;
        }
        else if (selectedIndex >= index && pages.Count > 1)
        {
            selectedIndex++;
        }
    }

    public void ClearPages()
    {
        pages.Clear();
        selectedIndex = -1;
    }

    /// <summary>The id of a page given by its name, id or position.</summary>
    internal string IdOf(string page)
    {
        int at = pages.FindIndex(known => known.Name == page);
        at = at >= 0 ? at : pages.FindIndex(known => known.Id == page);
        // The position counts only if no name or id fits: with ids "5" and "7", "1" gives "7".
        // What fits nothing comes back unchanged.
        return at < 0 && int.TryParse(page, out int index) && index < pages.Count && index >= 0
            ? pages[index].Id
            : at >= 0 ? pages[at].Id : page;
    }

    /// <summary>The first page that is another one: where a switch leads that goes off.</summary>
    internal string PageBeside(string id) => pages.Find(page => page.Id != id).Id ?? id;

    internal void Connect(UiObject follower)
    {
        if (!connected.Contains(follower))
        {
            connected.Add(follower);
        }
    }

    internal void Apply()
    {
        // Disposed followers are dropped here, so they needn't disconnect. The loop runs over a
        // copy, as applying a page may connect others.
        connected.RemoveAll(static follower => follower.IsDisposed);
        foreach (UiObject follower in connected.ToArray())
        {
            follower.ApplyPage(this);
        }
    }

    private bool Select(int index)
    {
        // Anything below -1 counts as -1, but an index past the last page is ignored and the
        // selection stays.
        index = Math.Max(-1, index);
        if (index == selectedIndex || index >= pages.Count)
        {
            return false;
        }

        selectedIndex = index;
        Apply();
        return true;
    }
}
