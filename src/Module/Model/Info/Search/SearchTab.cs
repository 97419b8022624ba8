using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>One tab of results: groups at the left, the chosen group's results beside them.</summary>
public abstract class SearchTab : UiComponent
{
    private const string PackageName = "SearchPackage";

    /// <summary>The results of each group, under the group's name.</summary>
    protected List<(string Name, List<SearchResDefinition> Results)> Groups { get; private set; } = [];

    protected int selectGroupIndex { get; private set; }

    protected SearchType currentSearchType { get; private set; }

    protected UiList Content => (UiList)GetChild("contentList")!;

    internal static Dictionary<string, string> Headers => new() { ["softVersion"] = NewNetInterface.GetSearchVersion() };

    /// <summary>The parts of the view below the search.</summary>
    protected static string CurrentView => MultiLanguageSystem.Instance.GetTxtContent(91);

    public static SearchTab For(string tabKey)
    {
        MultiLanguageSystem texts = MultiLanguageSystem.Instance;
        string component = tabKey == texts.GetTxtContent(87) ? "StSubStructView"
            : tabKey == texts.GetTxtContent(89) ? "StSubTextView"
            : "StSubImgTextView";
        return (SearchTab)UiPackage.Create(PackageName, component)!;
    }

    public void Take(List<SearchResDefinition> results, SearchType scope, string localModelName)
    {
        currentSearchType = scope;
        Groups = [.. results.GroupBy(result => result.MoudleName).Select(group => (group.Key, group.ToList()))];
        List<SearchResDefinition> local = results.FindAll(result => result.AppId == localModelName);
        if (localModelName.Length > 0 && local.Count > 0 && PublicData.instance.kevrNoun?.sceneType is not ("LCJP_MODELS" or "KEVR_MODELS"))
        {
            Groups.Insert(0, (CurrentView, local));
        }
    }

    /// <summary>Shows the first group; called whenever the tab comes into view.</summary>
    public void InstanceRequest() => SelectGroup(0);

    internal static void Fill<T>(UiList list, IEnumerable<T> entries, Action<UiObject, T> render)
    {
        list.RemoveChildrenToPool();
        foreach (T entry in entries)
        {
            render(list.AddItemFromPool()!, entry);
        }
    }

    protected abstract void Render(List<SearchResDefinition> results);

    protected void Open(SearchResDefinition result)
    {
        SearchOpening.Count(result);
        SearchOpening.Open(result, currentSearchType, Groups[selectGroupIndex].Name == CurrentView);
    }

    private void SelectGroup(int index)
    {
        selectGroupIndex = index;
        if ((GetChild("groupView") as UiComponent)?.GetChild("list") is UiList list)
        {
            int place = 0;
            Fill(list, Groups, (row, group) =>
            {
                int own = place++;
                row.Text = group.Name;
                ((UiButton)row).IsSelected = own == index;
                row.OnClick.Set(() => SelectGroup(own));
            });
        }

        Render(Groups[index].Results);
    }
}

/// <summary>Structures, by the system they belong to.</summary>
[CustomGComponent("SearchPackage", "StSubStructView")]
public sealed class StSubStructView : SearchTab
{
    private const string Folder = "ui://09isbfdhqev5u";

    protected override void Render(List<SearchResDefinition> results)
    {
        object[] rows = [.. results.GroupBy(result => result.Classify).SelectMany(group => group.Cast<object>().Prepend(group.Key))];
        UiList list = Content;
        list.SetVirtual();
        list.ItemProvider = index => rows[index] is string ? Folder : list.DefaultItem;
        list.ItemRenderer = (index, row) =>
        {
            row.Text = rows[index] as string ?? ((SearchResDefinition)rows[index]).ResName;
            if (rows[index] is SearchResDefinition result)
            {
                row.OnClick.Set(() => Open(result));
            }
        };
        list.ItemCount = rows.Length;
        list.RefreshVirtualList();
        list.ScrollPane?.ScrollTop();
    }
}

/// <summary>Whole contents with their pictures.</summary>
[CustomGComponent("SearchPackage", "StSubImgTextView")]
public sealed class StSubImgTextView : SearchTab
{
    protected override void Render(List<SearchResDefinition> results) => Fill(Content, results, (card, result) =>
    {
        card.Text = result.ResName;
        if (((UiComponent)card).GetChild("icon") is UiComponent frame)
        {
            string picture = PackagedIcon.Of(result.ResIcon);
            bool isIcon = picture.StartsWith("ui://", StringComparison.Ordinal);
            frame.GetChild("icon")!.Icon = isIcon ? picture : "";
            frame.GetChild("photo")!.Icon = isIcon ? "" : picture;
        }

        card.OnClick.Set(() => Open(result));
    });
}

/// <summary>Names alone.</summary>
[CustomGComponent("SearchPackage", "StSubTextView")]
public sealed class StSubTextView : SearchTab
{
    protected override void Render(List<SearchResDefinition> results) => Fill(Content, results, (row, result) =>
    {
        row.Text = result.ResName;
        row.OnClick.Set(() => Open(result));
    });
}
