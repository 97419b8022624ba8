/*
 * Shows the chosen template's questions on the publication page, with a total and a label for each
 * group; they can be folded but not changed. UpdateView copies groups and unfolded rows from the
 * model's tree into arrays that the list callbacks read by index. A click on a group flips its
 * Fold and flags the question list in the model, so the next update builds the rows anew.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The questions of the chosen template.</summary>
[CustomGComponent("PublishJob", "partical_question")]
public sealed class QuestionPartial : CustomGComponent, IPublishJobView
{
    [BindingPath]
    private readonly UiText _totalCount = null!;

    [BindingPath]
    private readonly UiList _labelList = null!;

    [BindingPath]
    private readonly UiList _questionList = null!;

    private PublishJobFguiFunction? model;
    private QuestionNode[] groups = [];
    private QuestionNode[] rows = [];
    private CardList card = null!;

    public void UpdateView(PublishJobFguiFunction model, EnumPublishJobDirty dirty)
    {
        // Kept before the flag check, since Click needs it to report a fold.
        this.model = model;
        if (!dirty.HasFlag(EnumPublishJobDirty.QuestionList))
        {
            return;
        }

        groups = [.. model.Questions.Children];
        rows = [.. model.Questions.Flatten];
        // Counts in the groups and not in the rows, so folding doesn't change it: groups of 3 and
        // 5 give 8 even when both are folded.
        _totalCount.Text = $"总计{groups.Sum(static group => group.ChildCount)}道";
        _labelList.ItemCount = groups.Length;
        _questionList.ItemCount = rows.Length;
        card.Fit();
        // Hidden while there are no groups, as when no template is chosen or its questions haven't
        // arrived.
        IsVisible = rows.Length > 0;
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _labelList.ItemRenderer = (index, label) => QuestionLabel.Show((UiComponent)label, groups[index]);
        _questionList.SetVirtual();
        card = new CardList(_questionList, below: 48);
        // Flatten leaves out the root, so layout 0 is a group and anything else here a question.
        _questionList.ItemProvider = index => rows[index].Layout == 0 ? "ui://PublishJob/node_head" : "ui://PublishJob/node_item";
        _questionList.ItemRenderer = (index, row) =>
        {
            QuestionNode node = rows[index];
            row.Text = node.Layout == 0 ? node.Name : $"{node.IndexOfParent + 1}:{node.Name}";
            ((UiComponent)row).SetControllerIndex("fold", node.Fold ? 1 : 0);
            ((UiComponent)row).SetControllerIndex("first", node.IndexOfParent == 0 ? 1 : 0);
        };
        // The virtual list has children only for the rows near the view, so a child's index isn't
        // its item's. Scrolled until item 20 is its first child, its child 2 stands for rows[22].
        _questionList.OnClickItem.Add(context => Click(rows[_questionList.ChildIndexToItemIndex(_questionList.GetChildIndex((UiObject)context.Data!))]));
    }

    private void Click(QuestionNode node)
    {
        if (node.Layout == 0)
        {
            node.Fold = !node.Fold;
            model?.UpdateQuestionData();
        }
    }
}
