/*
 * Lets the user pick one muscle through three dependent columns and hands it to the action page.
 * MuscleListContent loads a tree from the server and keeps three indexes, from which its columns
 * and the result are computed. ChooseMuscle reads that result when the sure button is pressed,
 * stores it as a parameter for ChooseAction and closes itself. MuscleTabCell is a separate button
 * that just shows whether it is selected.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Chooses the one muscle that actions must train.</summary>
[CustomGComponent("CustomPlan", "ChooseMuscle")]
public sealed class ChooseMuscle : CustomGComponent
{
    [BindingPath]
    private readonly NavBar navBar = null!;

    [BindingPath]
    private readonly MuscleListContent content = null!;

    [BindingPath]
    private readonly PlanBtn cancelBtn = null!;

    [BindingPath]
    private readonly PlanBtn sureBtn = null!;

    public void Next()
    {
        // Stays null until a muscle in the last column is chosen; a region or group alone isn't
        // enough, so the page stays open with a hint.
        if (content.selectData is not { } muscle)
        {
            HttpTool.ToastMsg("请先选择肌肉");
            return;
        }

        // The parameter is stored before the page closes, so it is already there when the page
        // beneath comes back.
        SceneManagement.instance.SetParams(nameof(ChooseAction), new() { ["selectMuscle"] = muscle });
        SceneManagement.instance.RemoveScene();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        navBar.isLightContent = false;
        navBar.title = "选择肌肉";
        (cancelBtn.text, cancelBtn.select, sureBtn.text) = ("取消", false, "确定");
        cancelBtn.OnClick.Set(SceneManagement.instance.RemoveScene);
        sureBtn.OnClick.Set(Next);
    }
}

/// <summary>Muscles in three columns: region, group, muscle.</summary>
[CustomGComponent("CustomPlan", "MuscleListContent")]
public sealed class MuscleListContent : CustomGComponent
{
    [BindingPath]
    private readonly UiList left = null!;

    [BindingPath]
    private readonly UiList mid = null!;

    [BindingPath]
    private readonly UiList right = null!;

    private JsonArray muscleData = [];
    /// <summary>
    /// The three indexes form a path into muscleData, and -1 means nothing is chosen at that level.
    /// A deeper index is valid only under the parents chosen before it.
    /// </summary>
    private int leftIndex = -1;
    private int midIndex = -1;
    private int rightIndex = -1;

    /// <summary>None until a muscle is chosen in the last column.</summary>
    public JsonNode? selectData => rightIndex < 0 ? null : Muscles[rightIndex];

    /// <summary>
    /// Computed anew from the path at each read, so it can't lag behind the chosen region; without
    /// a region it is empty.
    /// </summary>
    private JsonArray Groups => leftIndex < 0 ? [] : muscleData[leftIndex].ListOf("Children");

    private JsonArray Muscles => midIndex < 0 ? [] : Groups[midIndex].ListOf("Children");

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        left.ItemRenderer = (index, row) => Show(row, muscleData[index], index == leftIndex, "line", () => Choose(index, -1, -1));
        mid.ItemRenderer = (index, row) => Show(row, Groups[index], index == midIndex, null, () => Choose(leftIndex, index, -1));
        right.ItemRenderer = (index, row) => Show(row, Muscles[index], index == rightIndex, "icon", () => Choose(leftIndex, midIndex, index));
        new ServerContent(this, CustomPlanMgr.GetMuscleList, Take).Load();
    }

    private bool Take(JsonNode answer)
    {
        // The regions are the children of the first entry of "List"; further entries are not read.
        muscleData = answer.ListOf("List").FirstOrDefault().ListOf("Children");
        bool isAny = muscleData.Count > 0;
        this.Show("sheet", isAny);
        this.Show("edge", isAny);
        if (isAny)
        {
            // Opens the first region at once, so the middle column is filled while group and
            // muscle are still open.
            Choose(0, -1, -1);
        }

        return isAny;
    }

    /// <summary>
    /// Callers pass -1 for the levels below the one pressed, because an old index would point into
    /// another parent's children. Pressing group 2 of region 0 gives (0, 2, -1): the right column
    /// lists that group's muscles and selectData is null again. The indexes must be set before the
    /// counts, which are taken from them.
    /// </summary>
    private void Choose(int region, int group, int muscle)
    {
        (leftIndex, midIndex, rightIndex) = (region, group, muscle);
        (left.ItemCount, mid.ItemCount, right.ItemCount) = (muscleData.Count, Groups.Count, Muscles.Count);
    }

    private static void Show(UiObject row, JsonNode? node, bool isChosen, string? mark, Action choose)
    {
        var cell = (UiComponent)row;
        var title = (UiText)cell.GetChild("title")!;
        title.Text = node.TextOf("ChName");
        title.IsBold = isChosen;
        title.Colour = isChosen ? Kelto.Engine.Colour.FromBytes(0x00, 0x70, 0xB4) : Kelto.Engine.Colour.FromBytes(0x55, 0x63, 0x6E);
        // The middle column passes null, as its rows have no mark to show or hide.
        if (mark is not null)
        {
            cell.Show(mark, isChosen);
        }

        row.OnClick.Set(choose);
    }
}

/// <summary>A tab over muscles, underlined while it is chosen.</summary>
[CustomGComponent("CustomPlan", "MuscleTabCell")]
public sealed class MuscleTabCell : CustomGButton
{
    [BindingPath]
    private readonly UiObject line = null!;

    [BindingPath]
    private readonly UiText title = null!;

    public bool isSelected
    {
        set
        {
            line.IsVisible = value;
            title.Colour = value ? Kelto.Engine.Colour.Black : new Kelto.Engine.Colour(0.5f, 0.5f, 0.5f, 1);
        }
    }
}
