/*
 * Holds the two tabs of the work details, one with the students' scores and one with the questions
 * in foldable groups. WorkDetailFunction binds each panel to itself and then calls Fill; binding
 * creates the card list that Fill uses, so this order matters. Scores go to their list as they
 * come, while questions become a tree that Redraw flattens into rows. Both panels use the share
 * helpers of WorkDetailFunction for their colours.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

/// <summary>The students' scores.</summary>
[CustomGComponent(ClassPageFunction.Package, "ScoreListPanel")]
public sealed class ScoreListPanel : GPanel<WorkDetailFunction>
{
    /// <summary>
    /// This bound is inclusive, so 59 is red and 60 is not. Text without a number gives null, and
    /// null &lt;= 59 is false, so it stays plain.
    /// </summary>
    private const float Failed = 59;

    [BindingPath]
    private readonly UiText _teacherScore = null!;

    [BindingPath]
    private readonly UiObject _checkTeacherScore = null!;

    [BindingPath]
    private readonly GDataList _list = null!;

    private CardList card = null!;

    public void Fill(JsonArray scores)
    {
        _list.Update(scores);
        // Comes after Update, so the card is fitted to the new rows.
        card.Fit();
        _teacherScore.IsVisible = false;
        Show("_empty", scores.Count == 0);
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _checkTeacherScore.OnClick.Set(() => kelto_log.kelto_write_log("老师查看题目"));
        _list.SetVirtual();
        card = new CardList(_list, below: 48);
        // An entry that is not an object reaches Render as null, which is why its parameter allows
        // null.
        _list.OnItemRenderer = (index, score, row) => Render(index, score as JsonObject, (UiComponent)row);
    }

    private static void Render(int index, JsonObject? record, UiComponent row)
    {
        // Written for the other rows too, so a reused row does not keep the look of the first.
        row.SetControllerIndex("first", index == 0 ? 1 : 0);
        string score = record.TextOf("score");
        float? number = WorkDetailFunction.NumberIn(score);
        row.Write("id", record.TextOf("id"));
        row.Write("name", record.TextOf("name"));
        row.Write("score", number <= Failed ? $"[color=#FF2121]{score}[/color]" : score);
        WorkDetailFunction.ShowShare(row, "bar", number);
    }
}

/// <summary>The questions of a work in their groups, each with the share of right answers.</summary>
[CustomGComponent(ClassPageFunction.Package, "QuestionListPanel")]
public sealed class QuestionListPanel : GPanel<WorkDetailFunction>
{
    [BindingPath]
    private readonly UiList _questionList = null!;

    private QuestionNode root = new();
    /// <summary>
    /// The flattened tree as now shown. The list's callbacks look up their node here by index.
    /// </summary>
    private QuestionNode[] rows = [];
    private CardList card = null!;

    public void Fill(JsonArray groups)
    {
        root = QuestionNode.FromGroups(groups);
        Redraw();
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _questionList.SetVirtual();
        card = new CardList(_questionList, below: 48);
        // Layout 0 is a group heading; other values use the question row.
        _questionList.ItemProvider = index => rows[index].Layout == 0 ? "ui://ClassPractice/item_group" : "ui://ClassPractice/item_question";
        _questionList.ItemRenderer = (index, row) => Render(rows[index], (QuestionNodeItem)row);
    }

    private void Redraw()
    {
        // rows must be replaced before ItemCount is set, because the list may ask for rows by
        // index as soon as the count changes.
        rows = [.. root.Flatten];
        _questionList.ItemCount = rows.Length;
        card.Fit();
    }

    private void Render(QuestionNode node, QuestionNodeItem row)
    {
        row.SetControllerIndex("fold", node.Fold ? 1 : 0);
        row.SetControllerIndex("first", node.IndexOfParent == 0 ? 1 : 0);
        // IndexOfParent counts from 0, so the third question of a group is shown as "3:" and its
        // name.
        row.Text = node.Layout == 0 ? node.Name : $"{node.IndexOfParent + 1}:{node.Name}";
        if (node.Layout != 0)
        {
            row.Write("title2", WorkDetailFunction.Marked(node.Data.TextOf("correctRate")));
        }

        // Assigned at each drawing, so a reused row acts on the node it shows now.
        row.OnClickDelegate = (key, _) => Click(node, key);
    }

    private void Click(QuestionNode node, string key)
    {
        // A group folds by its fold button or by a tap anywhere on it. A question answers only to
        // "onclick".
        if (node.Layout == 0 && key is ("fold" or "onclick"))
        {
            node.Fold = !node.Fold;
            // The fold state changes which rows the tree gives, so they are flattened and counted
            // anew.
            Redraw();
        }
        else if (key == "onclick")
        {
            kelto_log.kelto_write_log("跳转题目：" + node.Name);
        }
    }
}

/// <summary>
/// Render casts each row to QuestionNodeItem, so the classes for both kinds of row have to derive
/// from it.
/// </summary>
[CustomGComponent(ClassPageFunction.Package, "item_group")]
public sealed class item_group : QuestionNodeItem;

[CustomGComponent(ClassPageFunction.Package, "item_question")]
public sealed class item_question : QuestionNodeItem;
