/*
 * Shows categories as a row of tabs over a paged list, both filled from the same array, so that an
 * index means the same in either. ServerContent runs Ask and passes the answer to Take, which
 * builds the tabs, fills the lists and selects the first. After that, a click on a tab and the end
 * of a swipe both go through Select, which keeps the two lists in step.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The discovery channel: a tab for each category of cases, the recommended ones first. No page leads here.</summary>
[CustomGComponent("Discover", "DiscoverIndex")]
public sealed class DiscoverFgui : CustomGComponent
{
    [BindingPath]
    private readonly GDataList tabList = null!;

    [BindingPath]
    private readonly GDataList contentList = null!;

    private JsonObject[] tabs = [];
    private int current = -1;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        tabList.OnItemRenderer = (index, entry, tab) =>
        {
            tab.Text = ((JsonNode)entry!).TextOf("dictName");
            ((UiButton)tab).IsSelected = index == current;
            // Select redraws the tabs each time, so Set replaces the handler where Add would pile
            // them up.
            tab.OnClick.Set(() => Select(index, moves: true));
        };
        contentList.OnItemRenderer = (_, entry, page) =>
        {
            // A page fills the whole viewport, which makes the pane's page number equal to the tab
            // index.
            page.Size = contentList.size;
            ((TabContent)page).SetData((JsonNode)entry!);
        };
        UiScrollPane pane = contentList.scrollPane!;
        pane.IsPaged = true;
        pane.WheelStep = 0;
        // The pane already stands on its page after a swipe, so only the tabs have to follow.
        pane.OnScrollEnd.Add(() => Select(pane.CurrentPageX, moves: false));
        // Page sizes are set only while rendering, so a resize has to render again.
        contentList.onSizeChanged.Add(() => contentList.Update(tabs));
        new ServerContent(this, Ask, Take).Load();
    }

    private static void Ask(Action<string> done, Action<string> failed)
    {
        kelto_log.kelto_write_log("开始请求发现的tabList数据 " + NewNetInterface.Tarvonic.DiscoverTabList);
        HttpTool.HttpGetWithoutToken(NewNetInterface.Tarvonic.DiscoverTabList, done, error =>
        {
            HttpTool.ToastMsg("获取数据失败:" + error);
            failed(error);
        });
    }

    private bool Take(JsonNode answer)
    {
        if (!answer.IsSuccess() || answer.ListOf("data").FirstOrDefault() is not { } categories)
        {
            return false;
        }

        // This entry is made here and takes index 0; three categories from the server thus give
        // four tabs, with tabIndex 0 to 3.
        var recommended = new JsonObject
        {
            ["dictName"] = "kelto", ["dictValue"] = "kelto", ["childrenList"] = new JsonArray(), ["isRecommend"] = true,
        };
        tabs = [recommended, .. categories.ListOf("childrenList").OfType<JsonObject>()];
        for (int i = 0; i < tabs.Length; i++)
        {
            tabs[i]["tabIndex"] = i;
        }

        contentList.Update(tabs);
        Select(0, moves: true);
        return true;
    }

    private void Select(int index, bool moves)
    {
        // Set before the update, because the tab renderer compares against it.
        current = index;
        tabList.Update(tabs);
        tabList.ScrollToView(index);
        if (moves)
        {
            contentList.scrollPane!.SetCurrentPageX(index, true);
        }
    }
}

/// <summary>A tab's page; it shows the value as it stands in the record, a text with its quotes.</summary>
[CustomGComponent("Discover", "content")]
public sealed class TabContent : CustomGComponent
{
    [BindingPath("n2")]
    private readonly UiText value = null!;

    public void SetData(JsonNode entry) => value.Text = entry["dictValue"]?.ToJsonString(readable) ?? "";

    private static readonly System.Text.Json.JsonSerializerOptions readable =
        new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
}
