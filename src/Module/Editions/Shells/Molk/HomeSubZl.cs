using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.P_MOLK;

/// <summary>A content that has tabs of its own.</summary>
public abstract class TabbedContent(string key) : HomeSubContent, IRoute
{
    [BindingPath]
    private readonly UiList _tabBar = null!;

    [BindingPath]
    private readonly UiComponent _content = null!;

    private HomeTabs tabs = null!;

    public IEnumerator AsyncGoto(JsonNode? routeData) => tabs.AsyncGoto(routeData);

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        tabs = new HomeTabs(_tabBar, _content, key);
    }

    /// <summary>A record without a page gets no tab. False when there is none at all.</summary>
    protected bool ShowTabs(JsonArray records, Func<string, string?> pageOf)
    {
        tabs.Fill(records, name => pageOf(name) is { } page ? "ui://MOLKHome/" + page : null);
        return _tabBar.ItemCount > 0;
    }
}

/// <summary>The tab "治疗" with a tab for each field.</summary>
[CustomGComponent("MOLKHome", "HomeSubZl")]
public sealed class HomeSubZl() : TabbedContent("modelName")
{
    private static readonly Dictionary<string, string> fields = new()
    {
        ["针灸学"] = "zl_dv", ["触发点"] = "zl_cfd", ["神经卡压"] = "zl_sjky", ["肌骨超声"] = "zl_sjky",
    };

    protected override void Fill(JsonNode record) => ShowTabs(record.ListOf("children"), fields.GetValueOrDefault);
}

/// <summary>Acupuncture: a tab for each category that the server names.</summary>
[CustomGComponent("MOLKHome", "zl_dv")]
public sealed class zl_dv() : TabbedContent("fy_name")
{
    protected override void Fill(JsonNode record) => new ServerContent(this, DvDefine.RequestDvMenuData, answer => ShowTabs(
        answer.ListOf("acuCategary").FirstOrDefault().ListOf("children"), static name => name == "十二经脉" ? "zl_dv_12jl" : "zl_dv_list")).Load();
}
