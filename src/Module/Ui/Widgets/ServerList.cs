using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// A list whose rows a server gives out page by page. The page says how to ask and how a row looks
/// (<see cref="GListDataWrapper.OnItemRenderer"/> gets a <see cref="JsonObject"/>); all between is done here:
/// <code>
/// rows = new ServerList(_list, (page, done, failed) => Courses.Get(page, limit, done, failed))
/// {
///     PageSize = limit, Nothing = isEmpty => _nullDataTip.IsVisible = isEmpty, Failed = _failed,
/// };
/// rows.Load();
/// </code>
/// Pulling down asks for the first page again. The next one comes when the end of the list comes into view. Only the
/// answer to the last question counts, and none once the list is gone.
/// </summary>
public sealed class ServerList
{
    private const float PatienceSeconds = 0.6f;
    private readonly GListDataWrapper list;
    private readonly Question ask;
    private readonly PullStrip? above;
    private readonly PullStrip? below;
    private readonly List<JsonObject> rows = [];
    private int lastPage;
    private int questions;
    private bool isWaiting;
    private bool hasMore;
    private bool hasFailed;
    private string? error;

    public ServerList(GListDataWrapper list, Question ask)
    {
        (this.list, this.ask) = (list, ask);
        above = PullStrip.Above(list.scrollPane, Load);
        below = PullStrip.Below(list.scrollPane, LoadMore);
        below?.IsOffered = false;
        list.scrollPane?.OnScroll.Add(LoadMoreAtTheEnd);
        list.onSizeChanged.Add(LoadMoreAtTheEnd);
    }

    /// <summary>Asks for a page, the first being 1. One of the two callbacks must run.</summary>
    public delegate void Question(int page, Action<string> done, Action<string> failed);

    /// <summary>How many rows a full page has, as the question asks for them; 0 for a list that comes whole.</summary>
    public int PageSize { get; init; }

    /// <summary>Says so below the rows when a further page has none.</summary>
    public bool TellsEnd { get; init; }

    /// <summary>Where an answer has its rows; what is no object is passed over.</summary>
    public Func<JsonNode, JsonArray> RowsIn { get; init; } = answer => answer.In("page").ListOf("list");

    /// <summary>Shows or hides the hint that there is nothing.</summary>
    public Action<bool>? Nothing { get; init; }

    /// <summary>Tells why an empty list stayed empty, and asks again. Rows that are there stay.</summary>
    public FailedNotice? Failed { get; init; }

    public IReadOnlyList<JsonObject> Rows => rows;

    /// <summary>Asks for the first page. The rows stay until it comes.</summary>
    public void Load() => Ask(1);

    /// <summary>Has what a list had on the page's other form, or tells why that one is empty. Only what that one still waits for is asked for.</summary>
    public void GoOnFrom(ServerList before)
    {
        rows.AddRange(before.rows);
        (lastPage, hasMore, hasFailed, error) = (before.lastPage, before.hasMore, before.hasFailed, before.error);
        list.Update(rows);
        below?.IsOffered = hasMore;
        if (before.isWaiting)
        {
            Load();
        }
        else
        {
            TellIfEmpty();
        }
    }

    /// <summary>As <see cref="Load"/> for another question, such as another tab: the rows go at once.</summary>
    public void LoadOther()
    {
        rows.Clear();
        hasMore = false;
        list.Update(rows);
        Nothing?.Invoke(false);
        Load();
    }

    /// <summary>Asks for the next page, if there is one and nothing else is on its way.</summary>
    public void LoadMore()
    {
        if (hasMore && !isWaiting)
        {
            Ask(lastPage + 1);
        }
    }

    private void Ask(int page)
    {
        EndWaiting();
        int number = ++questions;
        (isWaiting, hasFailed) = (true, false);
        Failed?.IsVisible = false;
        PullStrip? strip = page == 1 ? above : below;
        strip?.Wait();
        Tick.StartRoutineInvoke(TellOfWaiting(strip, number));
        ask(page, Unless(number, text => Take(page, text)), Unless(number, error => Fail(page, error)));
    }

    /// <summary>Passes an answer on unless it comes too late.</summary>
    private Action<string> Unless(int number, Action<string> take) => answer =>
    {
        if (isWaiting && number == questions && !((UiList)list).IsDisposed)
        {
            take(answer);
        }
    };

    private void Take(int page, string text)
    {
        if (Json.Read(text) is not { } answer)
        {
            Fail(page, HttpTool.NetInterFaceErrorMsg);
            return;
        }

        JsonArray found = RowsIn(answer);
        if (page == 1)
        {
            rows.Clear();
        }

        rows.AddRange(found.OfType<JsonObject>());
        lastPage = page;
        hasMore = PageSize > 0 && found.Count >= PageSize;
        list.Update(rows);
        error = null;
        EndWaiting();
        TellIfEmpty();
        if (TellsEnd && page > 1 && found.Count == 0)
        {
            below?.TellEnd();
        }

        LoadMoreAtTheEnd();
    }

    private void Fail(int page, string error)
    {
        EndWaiting();
        hasFailed = page > 1;
        this.error = error;
        TellIfEmpty();
    }

    private void TellIfEmpty()
    {
        bool isEmpty = rows.Count == 0;
        Nothing?.Invoke(isEmpty && error is null);
        if (isEmpty && error is not null)
        {
            Failed?.Tell(error, Load);
        }
    }

    private void EndWaiting()
    {
        isWaiting = false;
        above?.EndWaiting();
        below?.EndWaiting();
        below?.IsOffered = hasMore;
    }

    /// <summary>
    /// After a failure the end must come into view anew, or be pulled: else every move of the finger would ask again.
    /// </summary>
    private void LoadMoreAtTheEnd()
    {
        if (!((UiList)list).IsOnStage)
        {
            return; // a page that ends moves its parts once more
        }

        if (list.scrollPane is not { } pane || !(pane.IsVertical ? pane.IsBottomMost : pane.IsRightMost))
        {
            hasFailed = false;
        }
        else if (!hasFailed)
        {
            LoadMore();
        }
    }

    /// <summary>A slow server must not look like an empty page.</summary>
    private IEnumerator TellOfWaiting(PullStrip? strip, int number)
    {
        yield return Wait.RealSeconds(PatienceSeconds);
        if (isWaiting && number == questions && !((UiList)list).IsDisposed)
        {
            strip?.Open();
        }
    }
}
