/*
 * Collects the categories, name and description of a new plan and passes them on as one record.
 * The categories come from the server into fyView, while the texts come from a dialog laid over
 * the page and are kept in names. Next checks both, merges them into the selected record, stores
 * it in CustomPlanMgr.previewPlanParam and opens ChooseMuscle.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A plan's first step: what it is meant for, its name and description. The preview page takes them over. No page leads here.</summary>
[CustomGComponent("CustomPlan", "CreatePlanStep")]
public sealed class CreatePlanStep : CustomGComponent
{
    [BindingPath]
    private readonly NavBar navBar = null!;

    [BindingPath("name")]
    private readonly UiObject nameText = null!;

    [BindingPath]
    private readonly UiObject desc = null!;

    [BindingPath]
    private readonly UiObject editBtn = null!;

    [BindingPath]
    private readonly AnimationFyView fyView = null!;

    [BindingPath]
    private readonly PlanBtn nextBtn = null!;

    [BindingPath]
    private readonly EditNameDialog dialog = null!;

    /// <summary>
    /// Holds what was really entered, never the prompts shown in the labels, so Next can test it
    /// for empty texts.
    /// </summary>
    private JsonObject names = new() { ["name"] = "", ["desc"] = "" };

    public void Next()
    {
        JsonObject record = fyView.getSelectedData();
        // An empty record means there are no categories to choose from yet; an empty array means
        // one category has no option chosen. Either stops here.
        if (record.Count == 0 || record.Any(category => category.Value is JsonArray { Count: 0 }))
        {
            HttpTool.ToastMsg("请先选择分类");
        }
        else if (names.TextOf("name").Length == 0)
        {
            HttpTool.ToastMsg("请先输入方案名称");
        }
        else if (names.TextOf("desc").Length == 0)
        {
            HttpTool.ToastMsg("请先输入方案描述");
        }
        else
        {
            (record["name"], record["desc"]) = (names.TextOf("name"), names.TextOf("desc"));
            CustomPlanMgr.previewPlanParam = record;
            BaseHevoFguiScene.Goto("CustomPlan", nameof(ChooseMuscle), AddScentType.Overlay);
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        (navBar.isLightContent, navBar.title, nextBtn.text) = (false, "定制方案", "下一步");
        editBtn.OnClick.Set(() => dialog.IsVisible = true);
        nextBtn.OnClick.Set(Next);
        // The dialog doesn't hide itself, so both of its callbacks have to.
        dialog.onCancel = () => dialog.IsVisible = false;
        dialog.onSave = Take;
        CustomPlanMgr.GetAnimationFyList(categories =>
        {
            // The answer may arrive after the page has been closed, when its view must no longer
            // be filled.
            if (!IsDisposed)
            {
                fyView.data = categories;
            }
        });
    }

    private void Take(JsonObject record)
    {
        kelto_log.kelto_write_log(record.ToJsonString());
        names = record;
        nameText.Text = record.TextOf("name") is { Length: > 0 } name ? name : "请填写方案名称";
        desc.Text = record.TextOf("desc") is { Length: > 0 } text ? text : "请填写方案描述";
        dialog.IsVisible = false;
    }
}
