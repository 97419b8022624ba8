using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>One tab of results: groups at the left, the chosen group's results beside them.</summary>
public abstract class SearchTab : UiComponent
{
    private const string Nameless = "其他";

    /// <summary>The results of each group, under the group's name.</summary>
    protected List<(string Name, List<SearchResDefinition> Results)> Groups { get; private set; } = [];

    protected int selectGroupIndex { get; private set; }

    protected SearchType currentSearchType { get; private set; }

    protected UiList Content => (UiList)GetChild("contentList")!;

    internal static Dictionary<string, string> Headers => new() { ["softVersion"] = NewNetInterface.GetSearchVersion() };

    /// <summary>The parts of the view below the search.</summary>
    protected static string CurrentView => MultiLanguageSystem.Instance.GetTxtContent(91);

    /// <summary>The care mode has a package of its own.</summary>
    internal static string PackageName =>
        World.Current.Settings.GetInt("GuanHuai") == 1 ? "SearchPackage(GuanHuai)" : "SearchPackage";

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
        Groups =
        [
            .. results.GroupBy(result => result.MoudleName.Length > 0 ? result.MoudleName : Nameless)
                .OrderBy(group => group.Key == Nameless).Select(group => (group.Key, group.ToList())),
        ];
        List<SearchResDefinition> local = results.FindAll(result => result.AppId == localModelName);
        if (localModelName.Length > 0 && local.Count > 0 && PublicData.instance.kevrNoun?.sceneType is not ("LCJP_MODELS" or "KEVR_MODELS"))
        {
            Groups.Insert(0, (CurrentView, local));
        }
    }

    /// <summary>Shows the first group; called whenever the tab comes into view.</summary>
    public virtual void InstanceRequest() => SelectGroup(0);

    /// <summary>All results without their groups, at most as high as asked.</summary>
    internal void ShowWhole(string tabKey, float highest)
    {
        Groups = [(tabKey, [.. Groups.SelectMany(group => group.Results).Distinct()])];
        GetChild("groupView")?.IsVisible = false;
        Content.SetPosition(0, 0);
        Content.SetSize(Width, highest);
        SelectGroup(0);
        Height = Content.Height = Math.Min(highest, Content.ScrollPane!.ContentHeight);
    }

    /// <summary>A row's place in the card of its class.</summary>
    protected static void Place(UiObject row, bool isFirst, bool isLast) =>
        ((UiComponent)row).GetController("place")!.SelectedPage = (isFirst, isLast) switch
        {
            (true, true) => "only",
            (true, false) => "first",
            (false, true) => "last",
            _ => "middle",
        };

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
            list.Fill(Groups, (row, group) =>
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
