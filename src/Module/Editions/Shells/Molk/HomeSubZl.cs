using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.P_MOLK;

/// <summary>The tab "治疗" with a tab for each field.</summary>
[CustomGComponent("MOLKHome", "HomeSubZl")]
public sealed class HomeSubZl : HomeSubContent, IRoute
{
    private static readonly Dictionary<string, string> fields = new()
    {
        ["针灸学"] = "zl_dv", ["触发点"] = "zl_cfd", ["神经卡压"] = "zl_sjky", ["肌骨超声"] = "zl_sjky",
    };

    [BindingPath]
    private readonly UiList _tabBar = null!;

    [BindingPath]
    private readonly UiComponent _content = null!;

    private HomeTabs tabs = null!;

    public IEnumerator AsyncGoto(JsonNode? routeData) => tabs.AsyncGoto(routeData);

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        tabs = new HomeTabs(_tabBar, _content);
    }

    protected override void Fill(JsonNode record) => tabs.Fill(
        record.ListOf("children"), name => fields.TryGetValue(name, out string? page) ? "ui://MOLKHome/" + page : null);
}

/// <summary>Acupuncture: a tab for each category that the server names.</summary>
[CustomGComponent("MOLKHome", "zl_dv")]
public sealed class zl_dv : HomeSubContent, IRoute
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
        tabs = new HomeTabs(_tabBar, _content, "fy_name");
    }

    protected override void Fill(JsonNode record) => new ServerContent(this, DvDefine.RequestDvMenuData, answer =>
    {
        tabs.Fill(
            answer.ListOf("acuCategary").FirstOrDefault().ListOf("children"),
            static name => name == "十二经脉" ? "ui://MOLKHome/zl_dv_12jl" : "ui://MOLKHome/zl_dv_list");
        return _tabBar.ItemCount > 0;
    }).Load();
}
