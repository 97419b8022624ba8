/*
 * Lets the teacher pick questions from banks and returns them through the task from Goto. The page
 * loads the kinds of bank and makes a ClassLayout for each; that in turn makes a page for each of
 * its banks. BinderPages serves both levels: it keeps menu, controller and pages in step, so the
 * index of an entry is the index of its page. The choice is stored only in the innermost pages,
 * and Chosen gathers it from there each time it is read.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.QuestionPicker;

/// <summary>Chooses questions from the banks.</summary>
public sealed class QuestionPickerFguiScene() : PickScene<JsonObject[]>("QuestionPicker")
{
    /// <summary>None when the teacher left without confirming.</summary>
    public static Task<JsonObject[]?> Goto() => new QuestionPickerFguiScene().Pick();

    protected override BaseSceneFunction MakePage() => new QuestionPickerFguiFunction(this);
}

public sealed class QuestionPickerFguiFunction(QuestionPickerFguiScene scene)
    : PageFunction(scene, "QuestionPicker", "main", FunctionID.CurrentScence)
{
    /// <summary>
    /// Null means left without confirming; an empty array means confirmed with nothing chosen.
    /// </summary>
    public void Finish(JsonObject[]? picked) => scene.Finish(picked);
}

/// <summary>A tab for each kind of bank, a chip for each bank, below them its questions.</summary>
[CustomGComponent("QuestionPicker", "main")]
public sealed class QuestionPickerFgui : GPanel<QuestionPickerFguiFunction>
{
    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly UiComponent _navigationBar = null!;

    [BindingPath]
    private readonly UiList _menuList = null!;

    [BindingPath]
    private readonly UiComponent _contentList = null!;

    [BindingPath]
    private readonly UiController _binder = null!;

    private BinderPages pages = null!;

    /// <summary>
    /// Walks through all pages, hidden ones too, so questions from several kinds of bank can be
    /// confirmed together. The cast relies on Take filling the pages with ClassLayout alone.
    /// </summary>
    private IEnumerable<JsonObject> Chosen => pages.Pages.Cast<ClassLayout>().SelectMany(static kind => kind.Chosen);

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _topAdapter.Height = TopAdapter.GetHeight();
        pages = new BinderPages(_menuList, _contentList, _binder);
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        // Given as a function, because the choice is still empty here and changes as the teacher
        // ticks.
        BindingFunction.Scene.HoldsWhile(() => Chosen.Any());
        _navigationBar.On("back", () => BindingFunction.GoBack());
        // Copied into an array at the click, as Chosen is evaluated lazily and reads the pages.
        _navigationBar.On("confirm", () => BindingFunction.Finish([.. Chosen]));
        // Take is handed over to receive the answer; the pages stay empty until it runs.
        new ServerContent(this, (done, failed) => HttpTool.HttpGetWithHeaderToken(NewNetInterface.Tarvonic.jobLibTab, done, failed), Take).Load();
    }

    private bool Take(JsonNode answer)
    {
        JsonArray kinds = answer.ListOf("data");
        // Titles and pages come from the same array, so kinds[index] belongs to the title with
        // that index.
        pages.Fill([.. kinds.Select(static kind => kind.TextOf("fy_name"))], index =>
        {
            var page = (ClassLayout)UiPackage.Create("ui://QuestionPicker/layout_class")!;
            page.InitData(kinds[index]!);
            return page;
        });
        // Tells the loader whether there was anything to show.
        return kinds.Count > 0;
    }
}

/// <summary>The banks of one kind.</summary>
[CustomGComponent("QuestionPicker", "layout_class")]
public sealed class ClassLayout : CustomGComponent, IContentData
{
    [BindingPath]
    private readonly UiList _menuList = null!;

    [BindingPath]
    private readonly UiComponent _content = null!;

    [BindingPath]
    private readonly UiController _binder = null!;

    private BinderPages pages = null!;

    /// <summary>
    /// Banks that aren't on show count as well.
    /// </summary>
    public IEnumerable<JsonObject> Chosen => pages.Pages.Cast<QuestionLayout>().SelectMany(static bank => bank.Chosen);

    /// <summary>
    /// Needs the component built from its resource, since pages is created there; UiPackage.Create
    /// has to come first.
    /// </summary>
    public void InitData(JsonNode data)
    {
        JsonArray banks = data.ListOf("children");
        pages.Fill([.. banks.Select(static bank => bank.TextOf("fy_name"))], index =>
        {
            JsonNode bank = banks[index]!;
            // Writes the name of the kind into the bank's own JSON, before InitData hands the bank
            // to its page; the bank is reached through the kind, and its page gets only the bank.
            bank["libType"] = data.TextOf("fy_name");
            var page = (QuestionLayout)UiPackage.Create("ui://QuestionPicker/layout_quest")!;
            page.InitData(bank);
            return page;
        });
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        // The same helper as in the outer page, here with this kind's own menu, content and
        // controller.
        pages = new BinderPages(_menuList, _content, _binder);
    }
}

/// <summary>Entries of a menu with a page for each; a controller says which one is shown.</summary>
internal sealed class BinderPages
{
    private readonly UiList menu;
    private readonly UiComponent content;
    private readonly UiController binder;
    private readonly List<UiComponent> pages = [];

    public BinderPages(UiList menu, UiComponent content, UiController binder)
    {
        (this.menu, this.content, this.binder) = (menu, content, binder);
        // Entries take their text from the controller's pages, so these must be added before the
        // menu gets its count.
        menu.ItemRenderer = (index, entry) => entry.Text = binder.Pages[index].Name;
        // A click only sets the controller, whose change then calls Show; menu and pages follow
        // from there. The child's index is used as the page's, so the menu must hold its entries
        // as children in page order.
        menu.OnClickItem.Add(context => binder.SelectedIndex = menu.GetChildIndex((UiObject)context.Data!));
        binder.OnChanged.Add(Show);
        // Pages on show and hidden ones are resized alike, so a hidden one has the right size when
        // its turn comes.
        content.OnSizeChanged.Add(() => pages.ForEach(page => page.Size = content.Size));
    }

    public IReadOnlyList<UiComponent> Pages => pages;

    /// <summary>
    /// Replaces all pages: the old ones are disposed of, then make is called once for each title,
    /// in order. With no titles, the menu and the pages end up empty.
    /// </summary>
    public void Fill(IReadOnlyList<string> titles, Func<int, UiComponent> make)
    {
        pages.ForEach(static page => page.Dispose());
        pages.Clear();
        binder.ClearPages();
        for (int i = 0; i < titles.Count; i++)
        {
            binder.AddPage(titles[i]);
            pages.Add(make(i));
            content.AddChild(pages[i]);
            // The size handler only reacts to later changes, so a new page gets its size here.
            pages[i].Size = content.Size;
        }

        // Only now are there controller pages for the renderer to read and entries for Show to
        // mark.
        menu.ItemCount = titles.Count;
        // Set without a change event, so Show has to be called by hand; otherwise all new pages
        // would stay visible on top of each other.
        binder.SetSelectedIndexSilently(0);
        Show();
    }

    private void Show()
    {
        for (int i = 0; i < pages.Count; i++)
        {
            // Page and menu entry are compared with the same index, so at most one of each is on.
            pages[i].IsVisible = i == binder.SelectedIndex;
            (menu.GetChildAt(i) as UiButton)?.IsSelected = i == binder.SelectedIndex;
        }
    }
}
