using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The home's sections, one below the other.</summary>
[CustomGComponent("HomePage(KF)", "CustomList")]
public sealed class HomePage_customList : CustomGComponent, IContentData
{
    [BindingPath]
    private readonly UiList _customList = null!;

    /// <summary>Takes the plans of each section by its title.</summary>
    public void InitData(JsonNode merged)
    {
        _customList.RemoveChildrenToPool();
        foreach (string title in new[] { HomePageFgui.Mine, HomePageFgui.Hot })
        {
            if (merged[title] is JsonArray plans && _customList.AddItemFromPool() is HomePage_customListItem section)
            {
                section.InitData(plans);
                section.Text = title;
            }
        }

        _customList.ResizeToFit();
    }
}

/// <summary>A titled row of plans that scrolls sideways.</summary>
[CustomGComponent("HomePage(KF)", "CustomListItem")]
public sealed class HomePage_customListItem : CustomGLabel, IContentData
{
    [BindingPath]
    private readonly UiList _customList = null!;

    [BindingPath]
    private readonly UiObject _moreBtn = null!;

    private JsonArray _pageData = [];

    public void InitData(JsonNode plans)
    {
        _pageData = (JsonArray)plans;
        _moreBtn.OnClick.Set(OpenPageList);
        _customList.RemoveChildrenToPool();
        foreach (JsonNode? plan in _pageData)
        {
            if (plan is not null && _customList.AddItemFromPool() is HomePage_customItem item)
            {
                item.InitData(plan);
            }
        }
    }

    private void OpenPageList()
    {
        HomePageMgr._title = Text ?? "";
        HomePageMgr._planListData = _pageData;
        Launcher.MorePage();
    }
}

/// <summary>A plan: its picture, name, minutes and number of actions.</summary>
[CustomGComponent("HomePage(KF)", "CustomItem")]
public sealed class HomePage_customItem : CustomGButton, IContentData
{
    [BindingPath]
    private readonly UiObject _customIcon = null!;

    [BindingPath]
    private readonly UiText _title = null!;

    [BindingPath]
    private readonly UiText _title1 = null!;

    [BindingPath]
    private readonly UiText _title2 = null!;

    public JsonNode? planData { get; private set; }

    public void InitData(JsonNode plan)
    {
        planData = plan;
        OnClick.Set(OnItemClick);
        string icon = UserSystem.Of(plan, "iconUrl");
        _customIcon.Icon = icon;
        _customIcon.Text = icon.Length > 0 ? "" : UserSystem.Of(plan, "name");
        _title.Text = UserSystem.Of(plan, "name");
        _title1.SetVar("count", UserSystem.Of(plan, "duration")).FlushVars();
        _title2.SetVar("count", UserSystem.Of(plan, "animationNums")).FlushVars();
    }

    private void OnItemClick()
    {
        if (!Launcher.MakesureLogin() || planData is null)
        {
            return;
        }

        JsonNode plan = planData.DeepClone();
        kelto_log.kelto_write_log($"点击方案: {UserSystem.Of(plan, "name")}");
        plan["planId"] = plan["id"]?.DeepClone();
        CustomPlanMgr.planDetailParam = plan;
        BaseLoginScene.Goto("CustomPlan", "PlanDetail", AddScentType.Overlay);
    }
}
