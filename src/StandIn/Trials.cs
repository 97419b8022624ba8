/*
 * Lets a test make chosen requests fail, wait or come back malformed, and read back which requests
 * arrived. The addresses under /trial fill a queue of faults, show the log and empty both together
 * with the drawer. Watch wraps the other requests: it logs one, lets FaultFor look at the head of
 * the queue, and hands a match to Break, which answers itself or leaves the request to Run.
 * Requests run in parallel, so the queue is touched only under its own lock, while the log is a
 * concurrent queue.
 */
using System.Collections.Concurrent;
using System.Text.RegularExpressions;

namespace Kelto.StandIn;

/// <summary>
/// For tests of clients: faults for the next request (or the next one whose address holds a "path"), the log of
/// requests, and the way back to the first state.
/// </summary>
internal sealed partial class Trials(Drawer drawer)
{
    private const int LogLength = 500;
    private readonly Queue<(string Kind, int Milliseconds, string Path)> faults = new();
    private readonly ConcurrentQueue<string> log = new();

    public void Map(WebApplication app)
    {
        app.OnGet("/trial/fault", ask =>
        {
            lock (faults)
            {
                // One entry serves one request, so times=3 spoils the next three that match; zero
                // or less adds nothing.
                for (int left = ask.Number("times", 1); left > 0; left--)
                {
                    faults.Enqueue((ask["kind"], ask.Number("ms", 1000), ask["path"]));
                }
            }

            return Answer.Ok();
        });
        app.OnGet("/trial/log", _ => Answer.Ok(new { requests = log.ToArray() }));
        app.OnGet("/trial/reset", _ =>
        {
            drawer.Reset();
            lock (faults)
            {
                faults.Clear();
            }

            log.Clear();
            return Answer.Ok();
        });
    }

    public async Task Watch(HttpContext context, RequestDelegate next)
    {
        // Control requests pass before the log and the queue, so reading the log neither shows up
        // in it nor uses up a fault.
        if (context.Request.Path.StartsWithSegments("/trial"))
        {
            await next(context);
            return;
        }

        // Keeps the name of a secret parameter and drops its value: "?token=abc&x=1" is logged as
        // "?token=&x=1".
        log.Enqueue($"{context.Request.Method} {context.Request.Path}{Secrets().Replace(context.Request.QueryString.Value ?? "", "$1")}");
        while (log.Count > LogLength)
        {
            log.TryDequeue(out _);
        }

        // When Break returns true the request must not run again; "late" has already run it.
        if (FaultFor(context.Request.Path) is not { } fault || !await Break(context, next, fault.Kind, fault.Milliseconds))
        {
            await Run(context, next);
        }
    }

    /// <summary>Takes the next fault if it is meant for this address. Requests come in parallel.</summary>
    private (string Kind, int Milliseconds)? FaultFor(PathString asked)
    {
        lock (faults)
        {
            // Only the head counts: with faults for /a and then /b waiting, a request for /b gets
            // none until one for /a has come. An empty path matches any address.
            if (!faults.TryPeek(out var next) || !(asked.Value ?? "").Contains(next.Path, StringComparison.Ordinal))
            {
                return null;
            }

            faults.Dequeue();
            return (next.Kind, next.Milliseconds);
        }
    }

    private static async Task Run(HttpContext context, RequestDelegate next)
    {
        try
        {
            await next(context);
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            Console.Error.WriteLine($"{context.Request.Method} {context.Request.Path} failed: {failure}");
            throw;
        }
    }

    /// <summary>False when the request goes on to its real answer.</summary>
    private static async Task<bool> Break(HttpContext context, RequestDelegate next, string kind, int milliseconds)
    {
        switch (kind)
        {
            case "delay":
                // A client that hangs up ends the wait with a cancellation, so Run is not reached.
                await Task.Delay(milliseconds, context.RequestAborted);
                return false;
            case "late": // what was true when it was asked, overtaken by newer answers
                await Run(context, next);
                await Task.Delay(milliseconds, context.RequestAborted);
                return true;
            case "silence":
                context.Abort();
                return true;
            case "500":
                context.Response.StatusCode = 500;
                return true;
            case "401":
                // The status is left alone, so the refusal stands only in the body.
                await context.Response.WriteAsync(Answer.Expired().ToJsonString(Answer.Json));
                return true;
            case "nomsg":
                await context.Response.WriteAsync("{\"code\":0}");
                return true;
            case "norows":
                await context.Response.WriteAsync("{\"code\":0,\"msg\":\"success\",\"page\":{\"list\":[]}}");
                return true;
            case "broken":
                await context.Response.WriteAsync("{\"code\":0,\"msg\":");
                return true;
            default:
                // An unknown kind has left the queue by now, so it is spent without effect.
                return false;
        }
    }

    [GeneratedRegex(@"([?&]\w*(?:token|password|pwd|code|captcha)\w*=)[^&]*", RegexOptions.IgnoreCase)]
    private static partial Regex Secrets();
}
