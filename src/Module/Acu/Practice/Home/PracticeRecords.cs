using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The user's own papers, six to a page. Pulling the list turns its pages.</summary>
internal sealed class PracticeRecords
{
    private const int Limit = 6;
    private readonly UiList rows;
    private readonly HashSet<string> marked = [];
    private readonly PullStrip reload;
    private readonly PullStrip previous;
    private readonly PullStrip next;
    private List<HistoryPracticeList> allItems = [];

    public PracticeRecords(UiList rows)
    {
        this.rows = rows;
        rows.ItemRenderer = Render;
        rows.SetVirtual();
        rows.OnClickItem.Set(context => Click(rows.GetChildIndex((UiObject)context.Data!)));
        reload = PullStrip.Above(rows.ScrollPane, () => Load(CurrentPage))!;
        previous = PullStrip.Above(rows.ScrollPane, () => Load(CurrentPage - 1), "PullPrevious")!;
        next = PullStrip.Below(rows.ScrollPane, () => Load(CurrentPage + 1), "PullNext")!;
        previous.IsOffered = next.IsOffered = false;
        reload.IsOffered = true;
    }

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

    public void Load(int page) => AcuPracticeDefined.Instance.GetUesrQuestionListPage(Type(), page, Limit, IsWrongOnly, data =>
    {
        if (rows.IsDisposed)
        {
            return;
        }

        if (data is { list.Count: 0, totalPage: > 0 } && page > data.totalPage)
        {
            Load(data.totalPage); // its last records were deleted
            return;
        }

        bool isTurned = page != CurrentPage;
        (allItems, CurrentPage) = (data.list ?? [], page);
        (page > 1 ? reload : previous).IsOffered = false; // one place for both
        (page > 1 ? previous : reload).IsOffered = true;
        next.IsOffered = page < data.totalPage;
        rows.ItemCount = allItems.Count;
        rows.RefreshVirtualList();
        if (isTurned)
        {
            rows.ScrollPane!.ScrollTop();
        }

        Loaded(allItems.Count, CurrentPage, data.totalPage);
    }, error => Failed(allItems.Count == 0, error, () => Load(page)));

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
