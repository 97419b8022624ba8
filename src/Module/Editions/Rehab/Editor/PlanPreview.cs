/*
 * Shows the plan from CustomPlanMgr.previewPlanParam, which must be set before the page is built,
 * and saves it through PlanSaver. The actions are a copy that the page owns and may shorten.
 * SetEdit switches the list between plain rows and rows with counters, and both kinds are drawn by
 * Show. Saving is possible outside the edit mode only.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Shows a plan before it is saved; its actions can be looked at, or changed. No page leads here.</summary>
[CustomGComponent("CustomPlan", "PlanPreview")]
public sealed class PlanPreview : CustomGComponent
{
    private const string ViewRow = "ui://CustomPlan/PreviewAction";
    private const string EditRow = "ui://CustomPlan/EditAction";

    [BindingPath]
    private readonly NavBar navBar = null!;

    [BindingPath]
    private readonly UiComponent body = null!;

    private JsonArray actions = [];
    private UiList list = null!;
    private TurnCountView turnCount = null!;
    private PlanBtn saveParams = null!;
    private PlanBtn sureBtn = null!;
    private PlanSaver saver = null!;
    private bool isEdit;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        saver = new PlanSaver(this, SetSaving);
        (navBar.isLightContent, navBar.title) = (false, "方案预览");
        list = (UiList)body.GetChild("list")!;
        turnCount = (TurnCountView)body.GetChild("turnCount")!;
        saveParams = (PlanBtn)body.GetChild("saveParams")!;
        sureBtn = (PlanBtn)body.GetChild("sureBtn")!;
        var addBtn = (PlanBtn)body.GetChild("addBtn")!;
        (addBtn.text, addBtn.select, sureBtn.text, turnCount.count) = ("继续添加动作", false, "确定", 1);
        addBtn.OnClick.Set(SceneManagement.instance.RemoveScene);
        sureBtn.OnClick.Set(Commit);
        saveParams.OnClick.Set(() => SetEdit(!isEdit));
        // Picks the kind of row from isEdit, so the mode must be set before the list is filled.
        list.ItemProvider = _ => isEdit ? EditRow : ViewRow;
        list.ItemRenderer = (index, row) => Show(actions[index]!.AsObject(), (UiComponent)row);
        // Fills actions first; SetEdit then draws them, with the renderer already in place.
        ShowPlan(CustomPlanMgr.previewPlanParam);
        SetEdit(false);
    }

    /// <summary>
    /// Joins the options' texts: two poses A and B give "A/B", while a limit of 1 shows the first
    /// alone.
    /// </summary>
    private static string Values(JsonNode? plan, string key, int most) =>
        string.Join('/', plan.ListOf(key).Take(most).Select(option => option.TextOf("value")));

    private void ShowPlan(JsonNode? plan)
    {
        // The clone keeps removals in this page away from the plan that was handed over.
        actions = plan.ListOf("actions").DeepClone().AsArray();
        body.Write("name", plan.TextOf("name"));
        body.Write("desc", plan.TextOf("desc"));
        body.Write("people", Values(plan, "suit_crowds", 1));
        body.Write("difficulty", Values(plan, "difficulty", 1));
        body.Write("pose", Values(plan, "pose", int.MaxValue));
        body.Write("equip", Values(plan, "equip", int.MaxValue));
    }

    /// <summary>
    /// Switches the mode and redraws all rows from the top. The same button enters and leaves it;
    /// its "保存" only ends the editing and sends nothing to the server.
    /// </summary>
    private void SetEdit(bool isOn)
    {
        isEdit = isOn;
        saveParams.text = isOn ? "保存" : "调整参数";
        list.ItemCount = 0; // rows of the other kind
        ShowActions();
        list.ScrollPane?.ScrollTop();
    }

    private void ShowActions()
    {
        list.ItemCount = actions.Count;
        body.Write("count", $"已添加{actions.Count}个动作");
    }

    private void Show(JsonObject action, UiComponent row)
    {
        row.GetChild("n4")!.Icon = action.TextOf("iconUrl");
        row.Write("n5", action.TextOf("animationName"));
        if (isEdit)
        {
            row.Write("n6", action.TextOf("bodyPart"));
            ActionCounters.Bind(row, action, hasHold: true);
            row.On("n32", () => Remove(action));
            return;
        }

        row.Write("n6", string.Join(' ', new[] { "pose", "equipNoList", "suitCrowds", "difficulty" }.Select(key => action.TextOf(key))));
        // A row may have been used for another action before, so its delete button is put back to
        // the closed state. The first press on n10 opens it, and n11 then removes the action.
        row.SetControllerIndex("deleteBtn", 0);
        row.On("n10", () => row.SetControllerIndex("deleteBtn", 1));
        row.On("n11", () => Remove(action));
    }

    private void Remove(JsonObject action)
    {
        actions.Remove(action);
        kelto_log.kelto_write_log($"{actions.Count}");
        ShowActions();
    }

    private void Commit()
    {
        // The user has to leave the edit mode before the plan can be sent.
        if (isEdit)
        {
            HttpTool.ToastMsg("请先保存参数");
            return;
        }

        kelto_log.kelto_write_log("创建方案");
        saver.Save(new()
        {
            ["name"] = body.GetChild("name")!.Text ?? "",
            ["description"] = body.GetChild("desc")!.Text ?? "",
            ["rounds"] = turnCount.count.ToString(CultureInfo.InvariantCulture),
            ["animations"] = actions.ToJsonString(),
        });
    }

    private void SetSaving(bool isSaving)
    {
        // The answer may come after the page is gone, when the button must not be touched.
        if (!IsDisposed)
        {
            sureBtn.IsEnabled = !isSaving;
        }
    }
}
