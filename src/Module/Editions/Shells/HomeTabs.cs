using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Tabs that a server names, with a content for each. Only the chosen one's is seen; it gets its record when it first
/// comes into view.
/// </summary>
/// <param name="tabs">A row for each.</param>
/// <param name="contents">A list arranges the contents by their own height; in anything else they fill the room.</param>
/// <param name="key">Where a record has its title.</param>
internal sealed class HomeTabs
{
    private readonly UiList tabs;
    private readonly UiComponent contents;
    private readonly string key;
    private JsonObject[] records = [];

    public HomeTabs(UiList tabs, UiComponent contents, string key = "modelName")
    {
        (this.tabs, this.contents, this.key) = (tabs, contents, key);
        tabs.ItemRenderer = (index, tab) => tab.Text = records[index].TextOf(key);
        tabs.OnClickItem.Add(context => Select(tabs.GetChildIndex((UiObject)context.Data!)));
    }

    /// <summary>The tab that a route's next condition names; -1 for none.</summary>
    public static int Find(UiList tabs, JsonNode? routeData)
    {
        string[] names = [.. (RouteDataUtility.GetRouteCondition(routeData) as JsonObject ?? []).Select(entry => Json.Text(entry.Value))];
        return tabs.Children.ToList().FindIndex(tab => names.Contains(tab.Text));
    }

    /// <summary>Replaces all tabs. A record whose title has no content gets none.</summary>
    /// <param name="all">The records.</param>
    /// <param name="urlOf">The address of a title's content.</param>
    public void Fill(JsonArray all, Func<string, string?> urlOf)
    {
        records = [.. all.OfType<JsonObject>().Where(record => urlOf(record.TextOf(key)) is not null)];
        contents.RemoveChildren(dispose: true);
        tabs.ItemCount = records.Length;
        foreach (JsonObject record in records)
        {
            Add((UiComponent)UiPackage.Create(urlOf(record.TextOf(key))!)!);
        }

        Select(0);
    }

    /// <summary>Follows a route, once the tabs have come, down into the content.</summary>
    public IEnumerator AsyncGoto(JsonNode? routeData)
    {
        if (RouteDataUtility.GetRouteCondition(routeData) is null)
        {
            yield break;
        }

        yield return Wait.Until(() => records.Length > 0 || tabs.IsDisposed);
        int index = Find(tabs, routeData);
        if (index >= 0)
        {
            Select(index);
            yield return (contents.GetChildAt(index) as IRoute)?.AsyncGoto(RouteDataUtility.GetRouteData(routeData));
        }
    }

    private void Add(UiComponent content)
    {
        content.IsVisible = false;
        contents.AddChild(content);
        if (contents is not UiList)
        {
            content.Size = contents.Size;
            content.TieTo(contents, UiTie.Size);
        }
    }

    private void Select(int index)
    {
        if (index >= records.Length)
        {
            return;
        }

        tabs.SelectedIndex = index;
        tabs.ScrollToView(index, animated: true);
        for (int i = 0; i < contents.ChildCount; i++)
        {
            contents.GetChildAt(i).IsVisible = i == index;
        }

        (contents.GetChildAt(index) as IContentData)?.InitData(records[index]);
    }
}
