using System.Collections.Concurrent;
using System.Text;

namespace Kelto.Engine;

/// <summary>
/// One request to a server, as routines wait for it. It always ends exactly once: with an answer, whose
/// <see cref="Status"/> may still be an error, or with a <see cref="Failure"/> of the transport.
/// </summary>
public sealed class WebRequest(string method, string address) : IPending, IDisposable
{
    private readonly CancellationTokenSource abort = new();
    private volatile bool isDone;

    public string Method { get; } = method;

    public string Address { get; } = address;

    public List<(string Name, string Value)> Headers { get; } = [];

    public byte[]? Body { get; set; }

    public string BodyType { get; set; } = "application/octet-stream";

    /// <summary>0 waits as long as something comes.</summary>
    public int TimeoutSeconds { get; set; }

    /// <summary>Writes the answer to this file instead of memory; the file appears only when it is whole.</summary>
    public string? SaveTo { get; set; }

    /// <summary>Asks for a part of a file: of a server that would send the whole nothing is read.</summary>
    public bool TakesPartOnly { get; set; }

    /// <summary>Set it to read an answer while it still comes: each block lies here besides, for the reader to take out.</summary>
    public ConcurrentQueue<byte[]>? Blocks { get; set; }

    /// <summary>Looks at the whole new file before it takes the place of the old one; false is a failed answer.</summary>
    public Predicate<string>? Accepts { get; set; }

    /// <summary>An answer of which nothing comes for so long has broken off.</summary>
    public TimeSpan LongestSilence { get; set; } = TimeSpan.FromSeconds(15);

    public bool IsDone => isDone;

    /// <summary>From 0 to 1; stays 0 when the server does not tell the length.</summary>
    public float Progress { get; internal set; }

    public long BytesReceived { get; internal set; }

    /// <summary>The answer's HTTP status; 0 when none came.</summary>
    public int Status { get; internal set; }

    /// <summary>Why no answer came: "Timeout", "ConnectFailure", "DiskFull" or "Aborted"; none when one did.</summary>
    public string? Failure { get; internal set; }

    public bool IsOk => Failure is null && Status is >= 200 and < 300;

    public Dictionary<string, string> AnswerHeaders { get; } = new(StringComparer.OrdinalIgnoreCase);

    public byte[] Bytes { get; internal set; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes);

    internal CancellationToken Aborted => abort.Token;

    public static WebRequest Get(string address) => new("GET", address);

    public static WebRequest Post(string address, byte[]? body = null, string type = "application/json") =>
        new("POST", address) { Body = body ?? [], BodyType = type };

    /// <summary>Sends it; the answer is worked on elsewhere, <see cref="IsDone"/> tells when it is there.</summary>
    public WebRequest Send()
    {
        Guard.Follow(this, SendAsync());
        return this;
    }

    /// <summary>Sends it and comes back when it is done, whatever came of it.</summary>
    public Task SendAsync() => World.Current.Single<WebDoor>().Send(this);

    public void Abort() => abort.Cancel();

    /// <summary>How another <see cref="WebDoor"/> gives its answer; none for the bytes means that no answer came.</summary>
    public void Reply(int status, byte[]? bytes)
    {
        Status = bytes is null ? 0 : status;
        Failure = bytes is null ? "ConnectFailure" : null;
        Bytes = bytes ?? [];
    }

    void IPending.Abandon() => Abort();

    public void Dispose() => Abort();

    internal void Finish() => isDone = true;
}
