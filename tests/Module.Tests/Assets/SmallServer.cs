/*
 * Answers HTTP requests on a local port from files held in memory. The constructor finds a port
 * and starts Serve in the background, which takes requests one after the other and hands them to
 * Answer. Tests fill Files and set the other properties to shape the answers, then read Asked to
 * see what a client wanted.
 */
using System.Collections.Concurrent;
using System.Net;

namespace Kelto.Module.Tests;

/// <summary>Serves a few files and remembers what was asked for; a test decides when it fails.</summary>
internal sealed class SmallServer : IDisposable
{
    private readonly HttpListener listener = new();

    public SmallServer()
    {
        // Starts at a random port and moves up by one until the listener starts.
        for (int port = Random.Shared.Next(20_000, 30_000); ; port++)
        {
            try
            {
                Root = $"http://localhost:{port}/";
                listener.Prefixes.Add(Root);
                listener.Start();
                break;
            }
            catch (HttpListenerException)
            {
                // The refused prefix has to go, or the next start would try it again.
                listener.Prefixes.Clear();
            }
        }

        _ = Task.Run(Serve);
    }

    public string Root { get; }

    public Dictionary<string, byte[]> Files { get; } = [];

    /// <summary>Method, name and range of each request.</summary>
    public ConcurrentQueue<string> Asked { get; } = [];

    public string? Disposition { get; set; }

    /// <summary>By this a client knows that a file is still the same.</summary>
    public string? Version { get; set; }

    /// <summary>So many transfers stop in the middle.</summary>
    public int Breaks { get; set; }

    public bool HidesLength { get; set; }

    /// <summary>
    /// Closing ends the wait in Serve with an exception, which is caught there, and the loop then
    /// sees that nothing listens.
    /// </summary>
    public void Dispose() => listener.Close();

    private async Task Serve()
    {
        while (listener.IsListening)
        {
            try
            {
                Answer(await listener.GetContextAsync());
            }
            catch (Exception end) when (end is HttpListenerException or ObjectDisposedException or InvalidOperationException)
            {
            }
        }
    }

    private void Answer(HttpListenerContext context)
    {
        // Only the last piece of the path counts: /a/b.zip is looked up as b.zip.
        string name = context.Request.Url!.Segments[^1];
        string? range = context.Request.Headers["Range"];
        Asked.Enqueue($"{context.Request.HttpMethod} {name} {range}".Trim());
        HttpListenerResponse answer = context.Response;
        if (!Files.TryGetValue(name, out byte[]? file))
        {
            answer.StatusCode = 404;
            answer.Close();
            return;
        }

        if (range is not null)
        {
            // Expects an open range such as "bytes=100-". Of a file of 250 bytes it sends "bytes
            // 100-249/250".
            int from = int.Parse(range["bytes=".Length..^1]);
            answer.AddHeader("Content-Range", $"bytes {from}-{file.Length - 1}/{file.Length}");
            file = file[from..];
            answer.StatusCode = 206;
        }

        if (Disposition is not null)
        {
            answer.AddHeader("Content-Disposition", Disposition);
        }

        if (Version is not null)
        {
            answer.AddHeader("ETag", Version);
        }

        if (HidesLength)
        {
            answer.SendChunked = true;
        }
        else
        {
            answer.ContentLength64 = file.Length;
        }

        // Comes before the breaks, so a HEAD request doesn't use one up.
        if (context.Request.HttpMethod == "HEAD")
        {
            answer.Close();
        }
        else if (Breaks-- > 0)
        {
            // The length announced is the whole one, so the client can tell that half is missing.
            answer.OutputStream.Write(file, 0, file.Length / 2);
            answer.OutputStream.Flush();
            answer.Abort();
        }
        else
        {
            answer.Close(file, willBlock: true);
        }
    }
}
