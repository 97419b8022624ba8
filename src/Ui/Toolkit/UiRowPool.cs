namespace Kelto.Ui.Toolkit;

/// <summary>Rows that wait to be used again. They keep their handlers and state.</summary>
internal sealed class UiRowPool : IDisposable
{
    private readonly Dictionary<string, Stack<UiObject>> waiting = [];

    /// <summary>Rows of a layout in large print are large too.</summary>
    public bool IsCare { get; set; }

    public UiObject? Take(string url)
    {
        url = UiPackage.NormalUrl(url);
        return waiting.TryGetValue(url, out Stack<UiObject>? rows) && rows.TryPop(out UiObject? row)
            ? row
            : UiPackage.Create(url, IsCare);
    }

    public void Return(UiObject row)
    {
        if (row.IsDisposed)
        {
            return;
        }

        if (row.ResourceUrl.Length == 0)
        {
            row.Dispose(); // made in code: nobody could ask for it again
            return;
        }

        if (!waiting.TryGetValue(row.ResourceUrl, out Stack<UiObject>? rows))
        {
            waiting[row.ResourceUrl] = rows = new Stack<UiObject>();
        }

        rows.Push(row);
    }

    public bool IsOf(UiObject row, string url) => row.ResourceUrl == UiPackage.NormalUrl(url);

    public void Dispose()
    {
        foreach (UiObject row in waiting.Values.SelectMany(rows => rows))
        {
            row.Dispose();
        }

        waiting.Clear();
    }
}
