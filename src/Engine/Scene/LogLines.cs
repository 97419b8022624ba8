namespace Kelto.Engine;

public enum LogKind
{
    Info,
    Warning,
    Error,
}

public readonly record struct LogLine(LogKind Kind, string Text);

/// <summary>The newest console lines, kept for tests and for the driver of the real window.</summary>
public sealed class LogLines
{
    private const int Kept = 20_000;
    private readonly Queue<LogLine> lines = new();
    private readonly Lock linesLock = new();

    /// <summary>Raised on the thread that wrote the line.</summary>
    public event Action<LogLine>? Added;

    public LogLine[] All
    {
        get
        {
            lock (linesLock)
            {
                return [.. lines];
            }
        }
    }

    public IEnumerable<string> Errors => All.Where(line => line.Kind == LogKind.Error).Select(line => line.Text);

    public void Add(LogKind kind, string text)
    {
        var line = new LogLine(kind, text);
        lock (linesLock)
        {
            if (lines.Count == Kept)
            {
                lines.Dequeue();
            }

            lines.Enqueue(line);
        }

        Added?.Invoke(line);
    }

    public void Clear()
    {
        lock (linesLock)
        {
            lines.Clear();
        }
    }
}
