/*
 * Holds a plan while it is being made: three texts in nameParams, the actions in a JSON array, and
 * the rounds in turnCount. Other pages add to it through scene parameters, which RestoreToFront
 * takes when this page comes back to the front. CommitRequest checks that nothing is missing and
 * gives the form to PlanSaver, which posts it or, if the same form is saved already, just opens
 * it. The same comparison decides whether leaving the page would lose anything.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Puts a plan together: its name, its actions with their numbers, and how often all is done.</summary>
[CustomGComponent("CustomPlan", "EditPlan")]
public sealed class EditPlan : CustomGComponent
{
    private const int NameLength = 7;

    [BindingPath]
    private readonly NavBar navBar = null!;

    [BindingPath]
    private readonly UiComponent body = null!;

    private readonly JsonArray actions = [];
    private Dictionary<string, string> nameParams = new() { ["name"] = "", ["desc"] = "", ["suitCrowds"] = "" };
    private UiList list = null!;
    private TurnCountView turnCount = null!;
    private PlanBtn sureBtn = null!;
    private PlanSaver saver = null!;
    private bool isSaving;

    /// <summary>Another page hands over the names, or more actions.</summary>
    public override void RestoreToFront()
    {
        base.RestoreToFront();
        // Nothing was handed over, for instance when the page above was simply closed, so the plan
        // stays as it is.
        if (PopSceneParams() is not { } given)
        {
            return;
        }

        if (given.GetValueOrDefault("isEditNameParam") is "true")
        {
            // Rebuilds the dictionary over its own three keys: the marker is left out, and a
            // missing text becomes "", which Form and Missing rely on.
            nameParams = nameParams.Keys.ToDictionary(key => key, key => given.GetValueOrDefault(key) as string ?? "");
            ShowName();
            return;
        }

        foreach (JsonNode? action in given.GetValueOrDefault("actions") as JsonArray ?? [])
        {
            // A JsonNode can have only one parent, so a node that still belongs to the given array
            // must be cloned before it is added here.
            actions.Add(action?.DeepClone());
        }

        ShowActions();
    }

    public override void Dispose()
    {
        // The typed texts belong to this plan; left in place, they would fill the name editor of
        // the next one.
        EditName.EditData = null;
        base.Dispose();
    }

    public void OnContinueAdd() => BaseHevoFguiScene.Goto("CustomPlan", nameof(ChooseAction), AddScentType.Overlay);

    public void OnAiAdd() => BaseHevoFguiScene.Goto("AiChatPage", "AiChatPage", AddScentType.Overlay);

    /// <summary>Saves the plan, once, and shows it.</summary>
    public void CommitRequest()
    {
        kelto_log.kelto_write_log("创建方案");
        if (Missing() is { } missing)
        {
            HttpTool.ToastMsg(missing);
            return;
        }

        // Set by SetSaving from the moment the request starts until it is answered, so a second
        // press can't create the plan twice.
        if (isSaving)
        {
            return;
        }

        saver.Save(Form());
    }

    /// <summary>
    /// Gives the scene a condition to check: something was entered, and it differs from what was
    /// saved last. Changed rounds alone don't count in an empty plan, but after a save, going from
    /// 3 to 4 rounds makes the form unsaved again.
    /// </summary>
    public override void InitPhysicalEvent() =>
        FrameParams?.Function?.GetScene().HoldsWhile(() => (actions.Count > 0 || nameParams.Values.Any(text => text.Length > 0)) && !saver.HasSaved(Form()));

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        saver = new PlanSaver(this, SetSaving);
        navBar.title = "";
        body.On("editBtn", () => BaseHevoFguiScene.Goto("CustomPlan", nameof(EditName), AddScentType.Overlay));
        turnCount = (TurnCountView)body.GetChild("turnCount")!;
        list = (UiList)body.GetChild("list")!;
        list.ItemRenderer = (index, item) => Show(index, (UiComponent)item);
        var addBtn = (PlanBtn)body.GetChild("addBtn")!;
        (addBtn.text, addBtn.select) = ("继续添加动作", false);
        addBtn.OnClick.Set(OnContinueAdd);
        sureBtn = (PlanBtn)body.GetChild("sureBtn")!;
        sureBtn.text = "确定";
        sureBtn.OnClick.Set(CommitRequest);
        var empty = (PlanEmptyView)body.GetChild("emptyView")!;
        (empty.OnAddAction, empty.OnAiAddAction) = (OnContinueAdd, OnAiAdd);
        ShowName();
        ShowActions();
    }

    private Dictionary<string, string> Form() => new()
    {
        ["name"] = nameParams["name"],
        ["description"] = nameParams["desc"],
        ["suitCrowds"] = nameParams["suitCrowds"],
        ["rounds"] = turnCount.count.ToString(CultureInfo.InvariantCulture),
        ["animations"] = actions.ToJsonString(),
    };

    /// <summary>
    /// Names the first gap in the order of the page, so the user gets one hint at a time; null
    /// means the plan is complete.
    /// </summary>
    private string? Missing() => nameParams["name"].Length == 0 ? "请先输入方案名称"
        : nameParams["desc"].Length == 0 ? "请先输入方案描述"
        : nameParams["suitCrowds"].Length == 0 ? "请先输入适用人群"
        : actions.Count == 0 ? "请先添加动作"
        : null;

    /// <summary>
    /// The flag is kept even after the page is closed, but the button is touched only while it
    /// exists, since the answer may come late.
    /// </summary>
    private void SetSaving(bool isOn)
    {
        isSaving = isOn;
        if (!IsDisposed)
        {
            sureBtn.IsEnabled = !isOn;
        }
    }

    private void ShowName()
    {
        body.Write("name", nameParams["name"] is { Length: > 0 } name ? name : "请填写方案名称");
        body.Write("desc", nameParams["desc"] is { Length: > 0 } desc ? desc : "请填写方案描述");
    }

    private void ShowActions()
    {
        list.ItemCount = actions.Count;
        body.Write("count", actions.Count > 0 ? $"已添加{actions.Count}个动作" : "");
        ((PlanEmptyView)body.GetChild("emptyView")!).isShow = actions.Count == 0;
        body.SetControllerIndex("actions", actions.Count > 0 ? 1 : 0);
        // Changes just the look; the button still takes presses, and CommitRequest then tells what
        // is missing.
        sureBtn.select = actions.Count > 0;
    }

    private void Show(int index, UiComponent row)
    {
        JsonObject action = actions[index]!.AsObject();
        string name = action.TextOf("animationName");
        row.GetChild("n4")!.Icon = action.TextOf("iconUrl");
        // A name of 7 characters stays whole, one of 9 shows its first 7 and "...".
        row.Write("n5", name.Length > NameLength ? name[..NameLength] + "..." : name);
        row.Write("n6", action.TextOf("bodyPart"));
        ActionCounters.Bind(row, action, hasHold: action.TextOf("unitType") == "次秒");
        row.On("n32", () =>
        {
            // Removes the node itself, not the index, which may have shifted since the row was
            // drawn.
            actions.Remove(action);
            ShowActions();
        });
    }
}
