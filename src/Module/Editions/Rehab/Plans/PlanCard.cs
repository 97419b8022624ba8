using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A plan in a list: its picture, or else its name in the picture's place, its minutes and number of actions.</summary>
public abstract class PlanCard : CustomGButton
{
    [BindingPath]
    protected readonly UiObject _customIcon = null!;

    [BindingPath]
    protected readonly UiText _title = null!;

    [BindingPath]
    protected readonly UiText _title1 = null!;

    [BindingPath]
    protected readonly UiText _title2 = null!;

    /// <summary>Plans themselves and the records of them name the same values differently.</summary>
    public void Show(JsonNode? plan, bool isRecord) => PlanFacts.Show(plan, isRecord, _customIcon, _title, _title1, _title2);
}

internal static class PlanFacts
{
    public static void Show(JsonNode? plan, bool isRecord, UiObject picture, UiText title, UiText minutes, UiText actions)
    {
        string icon = plan.TextOf(isRecord ? "planIconUrl" : "iconUrl");
        string name = plan.TextOf(isRecord ? "planName" : "name");
        picture.Icon = icon;
        picture.Text = icon.Length > 0 ? "" : name;
        title.Text = name;
        minutes.SetVar("count", plan.TextOf(isRecord ? "planDuration" : "duration")).FlushVars();
        actions.SetVar("count", plan.TextOf("animationNums")).FlushVars();
    }

    /// <summary>Opens a plan's own page; it finds the plan's number under both names.</summary>
    public static void Open(JsonNode plan, string idKey)
    {
        JsonNode copy = plan.DeepClone();
        string id = plan.TextOf(idKey);
        kelto_log.kelto_write_log($"点击方案: {id}");
        (copy["id"], copy["planId"]) = (id, id);
        CustomPlanMgr.planDetailParam = copy;
        BaseLoginScene.Goto("CustomPlan", "PlanDetail", AddScentType.Overlay);
    }
}
