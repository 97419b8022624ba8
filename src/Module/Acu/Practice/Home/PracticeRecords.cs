using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The user's own papers, six to a page. Pulling the list turns its pages.</summary>
internal sealed class PracticeRecords
{
    private const int Limit = 6;
    private readonly HashSet<string> marked = [];
    private UiList rows = null!;
    private PullStrip reload = null!;
    private PullStrip previous = null!;
    private PullStrip next = null!;
    private List<HistoryPracticeList> allItems = [];
    private int? pages;
    private int questions;

    public required Func<QuestionType> Type { get; init; }

    public required bool IsWrongOnly { get; init; }

    public required Action<HistoryPracticeList> Open { get; init; }

    /// <summary>Gets the number of records and which page of how many they are.</summary>
    public required Action<int, int, int> Loaded { get; init; }

    /// <summary>Gets whether nothing is shown, what went wrong, and how to ask again.</summary>
    public required Action<bool, string, Action> Failed { get; init; }

    public int CurrentPage { get; private set; } = 1;

    /// <summary>Touches mark papers to be deleted instead of opening them.</summary>
    public bool IsEditing
    {
        get;
        set
        {
            field = value;
            marked.Clear();
            rows.RefreshVirtualList();
        }
    }

    /// <summary>Shows itself in a list, then in another one when the window has turned.</summary>
    public void StandIn(UiList place)
    {
        rows = place;
        rows.ItemRenderer = Render;
        rows.SetVirtual();
        rows.OnClickItem.Set(context => Click(rows.GetChildIndex((UiObject)context.Data!)));
        reload = PullStrip.Above(rows.ScrollPane, () => Load(CurrentPage))!;
        previous = PullStrip.Above(rows.ScrollPane, () => Load(CurrentPage - 1), "PullPrevious")!;
        next = PullStrip.Below(rows.ScrollPane, () => Load(CurrentPage + 1), "PullNext")!;
        previous.IsOffered = next.IsOffered = false;
        reload.IsOffered = true;
        if (pages is not null)
        {
            Show();
        }
    }

    /// <summary>Only the last answer counts: a late one mustn't bring back the page before.</summary>
    public void Load(int page)
    {
        int number = ++questions;
        AcuPracticeDefined.Instance.GetUesrQuestionListPage(
            Type(),
            page,
            Limit,
            IsWrongOnly,
            data =>
            {
                if (number == questions && !rows.IsDisposed)
                {
                    Take(page, data);
                }
            },
            error =>
            {
                if (number == questions)
                {
                    Failed(allItems.Count == 0, error, () => Load(page));
                }
            });
    }

    /// <summary>Deletes what is marked.</summary>
    public void Delete(Action done)
    {
        if (marked.Count == 0)
        {
            HttpTool.ToastMsg("没有选中任何项进行删除");
            return;
        }

        string[] papers = [.. marked];
        FormWait.Send(
            "delete papers",
            (deleted, failed) => AcuPracticeDefined.Instance.SendDeleteRequestToServer([.. papers], deleted, failed),
            _ =>
            {
                if (!rows.IsDisposed)
                {
                    Load(CurrentPage);
                    done();
                }
            },
            SessionEnd.Tell);
    }

    private void Take(int page, HistoryPageData data)
    {
        if (data is { list.Count: 0, totalPage: > 0 } && page > data.totalPage)
        {
            Load(data.totalPage); // its last records were deleted
            return;
        }

        bool isTurned = page != CurrentPage;
        (allItems, CurrentPage, pages) = (data.list ?? [], page, data.totalPage);
        Show();
        if (isTurned)
        {
            rows.ScrollPane!.ScrollTop();
        }
    }

    private void Show()
    {
        (CurrentPage > 1 ? reload : previous).IsOffered = false; // one place for both
        (CurrentPage > 1 ? previous : reload).IsOffered = true;
        next.IsOffered = CurrentPage < pages;
        rows.ItemCount = allItems.Count;
        rows.RefreshVirtualList();
        Loaded(allItems.Count, CurrentPage, pages ?? 0);
    }

    private void Render(int index, UiObject cell)
    {
        HistoryPracticeList record = allItems[index];
        var row = (UiComponent)cell;
        row.Text = record.name;
        row.Write("progress", IsWrongOnly ? $"({record.errorQuestionNums})" : $"({record.completeQuestionNums}/{record.totalQuestionNums})");
        row.SetControllerIndex("deleteMod", IsEditing ? 1 : 0);
        row.SetControllerIndex("marked", marked.Contains(record.id ?? "") ? 1 : 0);
    }

    private void Click(int child)
    {
        HistoryPracticeList record = allItems[rows.ChildIndexToItemIndex(child)];
        if (!IsEditing)
        {
            Open(record);
            return;
        }

        string id = record.id ?? "";
        _ = marked.Remove(id) || marked.Add(id);
        rows.RefreshVirtualList();
    }
}
