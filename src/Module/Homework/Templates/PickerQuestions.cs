/*
 * Shows one question bank as a folding list of chapters, papers and questions, and gathers the
 * ticked questions. InitData starts the first request; Take adds each answer to the tree under
 * _questionRoot, and Redraw flattens the tree into rows plus one last row that tells the loading
 * state. Reaching the end, tapping that last row, or a list too short to scroll asks for the next
 * page. Answers and failures pass through End, which frees the way for the next request.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.QuestionPicker;

/// <summary>The chapters, papers and questions of one bank. The next chapter loads when the end comes into view.</summary>
[CustomGComponent("QuestionPicker", "layout_quest")]
public sealed class QuestionLayout : CustomGComponent, IContentData
{
    private const int LongestName = 15;

    [BindingPath]
    private readonly UiList _questionList = null!;

    private readonly QuestionNode _questionRoot = new();
    private JsonNode _baseData = new JsonObject();
    /// <summary>
    /// A snapshot of the tree for the virtual list, so Redraw has to follow when nodes are added or
    /// folded.
    /// </summary>
    private QuestionNode[] rows = [];
    /// <summary>
    /// The next page to ask for, counted from 1. It moves on only after an answer, so a retry asks
    /// for the failed page again.
    /// </summary>
    private int _page = 1;
    /// <summary>
    /// Starts at 1 so that HasMore lets the first request through.
    /// </summary>
    private int _totalPage = 1;
    private bool isWaiting;
    private bool hasFailed;

    /// <summary>
    /// Ticked chapters and papers drop out here, because their nodes carry no data.
    /// </summary>
    public IEnumerable<JsonObject> Chosen =>
        _questionRoot.DeepChildren.Where(static node => node.Selected).Select(static node => node.Data).OfType<JsonObject>();

    /// <summary>
    /// With three pages in total, _page is 4 after the last answer and nothing more is asked for.
    /// </summary>
    private bool HasMore => _page <= _totalPage;

    /// <summary>
    /// Expects a layout that has loaded nothing yet: neither the page number nor the tree is reset.
    /// </summary>
    public void InitData(JsonNode data)
    {
        _baseData = data;
        Load();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _questionList.SetVirtual();
        // Layouts 0, 1 and 2 use item_1, item_2 and item_3; the index just past the rows is the
        // last row.
        _questionList.ItemProvider = index => index < rows.Length ? $"ui://QuestionPicker/item_{rows[index].Layout + 1}" : "ui://QuestionPicker/ListEnd";
        _questionList.ItemRenderer = Render;
        _questionList.ScrollPane!.OnScroll.Add(LoadAtTheEnd);
    }

    /// <summary>One request at a time, so that no chapter comes twice.</summary>
    private void Load()
    {
        if (isWaiting || !HasMore)
        {
            return;
        }

        isWaiting = true;
        var body = new JsonObject { ["appId"] = _baseData.TextOf("appId"), ["page"] = $"{_page}", ["limit"] = "1" };
        HttpTool.HttpPostWithHeaderToken(NewNetInterface.Tarvonic.jobLibList, text => End(() => Take(Json.Read(text))), error => End(() => Fail(error)), body.ToJsonString());
    }

    private void End(Action act)
    {
        // Cleared before the action, since Take can reach Load again through Redraw and would be
        // turned away. An answer that comes after disposal is dropped.
        isWaiting = false;
        if (!IsDisposed)
        {
            act();
        }
    }

    private void Fail(string error)
    {
        // Keeps scroll events at the end from repeating a failed request. Scrolling away clears
        // it, and a tap on the last row retries directly.
        hasFailed = true;
        // An empty list shows the notice, with Load as its retry; otherwise only the last row has
        // to change its text.
        if (rows.Length == 0)
        {
            GetChild<FailedNotice>("_failed")?.Tell(error, Load);
        }
        else
        {
            _questionList.RefreshVirtualList();
        }
    }

    private void Take(JsonNode? answer)
    {
        hasFailed = false;
        Show("_failed", false);
        _totalPage = answer.In("page").NumberOf("totalPage");
        _page++;
        foreach (JsonNode? chapter in answer.In("page").ListOf("list"))
        {
            Add(chapter);
        }

        Redraw();
    }

    private void Add(JsonNode? chapter)
    {
        QuestionNode chapterNode = _questionRoot.AddChild(chapter.TextOf("chapter_name"), null, false);
        foreach (JsonNode? paper in chapter.ListOf("paperList"))
        {
            QuestionNode paperNode = chapterNode.AddChild(paper.TextOf("name"), null, false);
            foreach (JsonObject question in paper.ListOf("questionList").OfType<JsonObject>())
            {
                // Written into the question because it leaves here without its bank:
                // QuestionPart.Choose uses libType as the group name and copies appId.
                question["libType"] = _baseData.TextOf("libType");
                question["appId"] = _baseData.TextOf("appId");
                paperNode.AddChild(question.TextOf("title"), question, false);
            }
        }
    }

    private void LoadAtTheEnd()
    {
        if (!_questionList.ScrollPane!.IsBottomMost)
        {
            hasFailed = false;
        }
        else if (!hasFailed)
        {
            Load();
        }
    }

    private void Redraw()
    {
        rows = [.. _questionRoot.Flatten];
        _questionList.ItemCount = rows.Length + 1;
        // Repeats after each answer until the list is filled or no page is left; a failure doesn't
        // come through here, so it ends the chain.
        if (_questionList.ScrollPane!.ContentHeight <= _questionList.Height)
        {
            Load(); // nobody can scroll to the end
        }
    }

    private void Render(int index, UiObject row)
    {
        if (index < rows.Length)
        {
            Render(rows[index], (itemNode)row);
        }
        else
        {
            // The end of the bank is tested before a failure, so the retry text appears only while
            // a page is still to come.
            row.Text = !HasMore ? "到底了" : hasFailed ? "没有加载出来，点这里重试" : "向上滑动获取更多";
            ((UiComponent)row).IsOpaque = true;
            row.OnClick.Set(Load); // a short list can't be scrolled to its end again
        }
    }

    private void Render(QuestionNode node, itemNode row)
    {
        // The third question of a paper reads "3." and its name. The number counts towards the 15
        // characters, and a cut name has 18 with its dots.
        string name = node.Layout == 2 ? $"{node.IndexOfParent + 1}.{node.Name}" : node.Name;
        row.Text = name.Length > LongestName ? name[..LongestName] + "..." : name;
        row.GetController("fold")?.SelectedIndex = node.Fold ? 1 : 0;
        row.GetController("select")?.SelectedIndex = node.Selected ? 1 : 0;
        // A folded or empty paper ends its own card; otherwise its last question does, such as
        // index 4 of 5.
        row.SetControllerIndex("last", EndsCard(node) ? 1 : 0);
        // Set at each rendering, because the virtual list reuses rows and an old handler would act
        // on another node.
        row.OnClickDelegate = (key, _) => Click(key, node);
    }

    /// <summary>A paper and its questions are a card.</summary>
    private static bool EndsCard(QuestionNode node) => node.Layout == 1
        ? node.Fold || node.ChildCount == 0
        : node.IndexOfParent == node.Parent!.ChildCount - 1;

    private void Click(string key, QuestionNode node)
    {
        // A tap on the body of a question ticks it, while the same tap on a chapter or paper folds
        // it.
        if (key == "select" || (key == "onclick" && node.Layout == 2))
        {
            node.Selected = !node.Selected;
            // A tick changes no row count, so a refresh is enough; folding needs the rows built
            // anew.
            _questionList.RefreshVirtualList();
        }
        else if (key is "fold" or "onclick")
        {
            node.Fold = !node.Fold;
            Redraw();
        }
    }
}

/// <summary>
/// One class serves all three levels, so Render can cast any row but the last, which has its own
/// resource.
/// </summary>
[CustomGComponent("QuestionPicker", "item_1")]
[CustomGComponent("QuestionPicker", "item_2")]
[CustomGComponent("QuestionPicker", "item_3")]
public sealed class itemNode : QuestionNodeItem;
