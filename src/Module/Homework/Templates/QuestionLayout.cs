/*
 * Shows the questions of the current JobTemplateTask and turns clicks into calls on that task.
 * ViewUpdate copies the task's groups and rows into arrays, from which the list callbacks read by
 * index. A row reports a key such as "fold" or "top" with its click, and Click picks the task's
 * method for it. The operation controller separates ordinary use from deleting, where rows can be
 * selected and then removed together.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The questions of a template in their groups: to fold, to reorder and to delete.</summary>
[CustomGComponent("JobTemplate", "questionLayout")]
public sealed class QuestionLayout : CustomGComponent, IViewUpdate
{
    [BindingPath]
    private readonly UiList _labelList = null!;

    [BindingPath]
    private readonly UiList _questionList = null!;

    [BindingPath]
    private readonly UiController _operationSwitch = null!;

    [BindingPath]
    private readonly UiButton _btnAdd = null!;

    [BindingPath]
    private readonly UiButton _btnConfirmDelete = null!;

    private QuestionNode[] groups = [];
    private QuestionNode[] rows = [];
    private CardList card = null!;

    /// <summary>
    /// Page 1 of the controller is the deleting mode; Delete goes back to page 0.
    /// </summary>
    private bool IsDeleting => _operationSwitch.SelectedIndex == 1;

    public void ViewUpdate(EnumJopTemplateDirty dirty)
    {
        // Without a current task the lists keep what they show.
        if (dirty.HasFlag(EnumJopTemplateDirty.QuestionList) && JobTemplateTask.Current is { } task)
        {
            // Both arrays are replaced before the counts are set, because the renderers index into
            // them; a larger count with the old arrays would run past their end.
            groups = [.. task.QuestLabelData];
            rows = [.. task.QuestListData];
            _labelList.ItemCount = groups.Length;
            _questionList.ItemCount = rows.Length;
            card.Fit();
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _labelList.ItemRenderer = (index, label) => QuestionLabel.Show((UiComponent)label, groups[index]);
        // A virtual list reuses its rows for other items, so Render has to set every state of a
        // row, also the ones that are off.
        _questionList.SetVirtual();
        card = new CardList(_questionList, below: 200);
        _questionList.ItemProvider = index => rows[index].Layout == 0 ? "ui://JobTemplate/item_group" : "ui://JobTemplate/item_question";
        _questionList.ItemRenderer = (index, row) => Render(rows[index], (QuestionNodeItem)row);
        // A change of mode drops the selection, so ticks from one round of deleting don't count in
        // the next.
        _operationSwitch.OnChanged.Add(() => JobTemplateTask.Current?.ChooseNone());
        _btnAdd.OnClick.Set(() => Guard.Follow(this, QuestionPart.Choose()));
        _btnConfirmDelete.OnClick.Set(Delete);
    }

    private void Delete()
    {
        // Without a task, or with nothing selected, the count is 0: the user is asked to select
        // first and deleting mode stays on.
        int count = JobTemplateTask.Current?.RemoveSelected() ?? 0;
        HttpTool.ToastMsg(count > 0 ? "删除成功" : "请先选择题目");
        if (count > 0)
        {
            _operationSwitch.SelectedIndex = 0;
        }
    }

    private void Render(QuestionNode node, QuestionNodeItem row)
    {
        // Positions count from 0 and numbers from 1: the third question of a group has index 2 and
        // reads "3:" and its name. Groups show their name alone.
        row.Text = node.Layout == 0 ? node.Name : $"{node.IndexOfParent + 1}:{node.Name}";
        // Controllers fetched with ?. may be missing from a row's resource; that state is then
        // skipped.
        row.GetController("switch")?.SelectedIndex = _operationSwitch.SelectedIndex;
        row.GetController("select")?.SelectedIndex = node.Selected ? 1 : 0;
        row.GetController("fold")?.SelectedIndex = node.Fold ? 1 : 0;
        row.SetControllerIndex("first", node.IndexOfParent == 0 ? 1 : 0);
        // The opposite of "first": only a node with a sibling above it can be moved to the top.
        row.GetController("top")?.SelectedIndex = node.IndexOfParent > 0 ? 1 : 0;
        // Assigned, not added, so a reused row acts for the node it shows now and no longer for
        // the earlier one.
        row.OnClickDelegate = (key, _) => Click(key, node);
    }

    private void Click(string key, QuestionNode node)
    {
        // Rows exist only after ViewUpdate has found a task; a click relies on one still being
        // there.
        JobTemplateTask task = JobTemplateTask.Current!;
        switch (key)
        {
            case "onclick":
                task.ClickItem(node, IsDeleting);
                break;
            case "fold":
                task.ClickItem(node, canSelect: false);
                break;
            // Outside deleting mode this key matches no case and the click does nothing.
            case "select" when IsDeleting:
                task.Select(node);
                break;
            case "top":
                task.MoveToTop(node);
                break;
        }
    }
}

/// <summary>
/// This type and the next add nothing to their base. Each ties a row resource to a class, so the
/// rows the list creates can be cast to QuestionNodeItem.
/// </summary>
[CustomGComponent("JobTemplate", "item_group")]
public sealed class item_group : QuestionNodeItem;

[CustomGComponent("JobTemplate", "item_question")]
public sealed class item_question : QuestionNodeItem;

/// <summary>The name of a group and how many questions it has, in the group's own colour.</summary>
internal static class QuestionLabel
{
    /// <summary>
    /// The order is that of the colour controller's pages; a new kind needs its page at the same
    /// index.
    /// </summary>
    private static readonly string[] kinds = ["文字", "3D", "真实标本"];

    public static void Show(UiComponent label, QuestionNode group)
    {
        label.Text = $"{group.Name}:{group.ChildCount}";
        // The first kind found in the group's name gives the page: a name containing "3D" gives 1.
        // With no match FindIndex gives -1, which Max turns into 0, the page of the first kind.
        label.GetControllerAt(0)?.SelectedIndex = Math.Max(0, Array.FindIndex(kinds, group.Name.Contains));
    }
}
