/*
 * Runs web requests against a bare TCP listener on this machine, which answers with raw text so
 * that broken and stalled replies can be made at will. A test usually starts Serve first, then
 * sends the request, then awaits both. Serve takes one connection, reads what was asked, writes
 * the answer and closes. SendAsync is expected to finish without throwing even on failure, so
 * outcomes are read from Status, Failure, Text and the saved file.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Kelto.Engine.Tests;

/// <summary>A request always ends, and tells whether an answer came and what it was.</summary>
public sealed class WebRequestTests : IDisposable
{
    private readonly World world = new();
    /// <summary>
    /// Port 0 lets the system choose a free port. Address can name it only once Start has run,
    /// which the constructor sees to.
    /// </summary>
    private readonly TcpListener server = new(IPAddress.Loopback, 0);

    public WebRequestTests() => server.Start();

    private string Address => $"http://localhost:{((IPEndPoint)server.LocalEndpoint).Port}/";

    private string Target => Path.Combine(world.Folders.Writable, "answer");

    public void Dispose()
    {
        server.Dispose();
        world.Dispose();
    }

    /// <summary>
    /// A 404 is still an answer, so Failure stays null. A body that breaks off after 4 of 40 bytes,
    /// or a reply that isn't HTTP, counts as no answer, with status 0.
    /// </summary>
    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\ngood", 200, null, "good")]
    [InlineData("HTTP/1.1 404 Not Found\r\nContent-Length: 3\r\n\r\nbad", 404, null, "bad")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 40\r\n\r\nhalf", 0, "ConnectFailure", null)]
    [InlineData("nonsense", 0, "ConnectFailure", null)]
    public async Task AnswersAndFailuresAreToldApart(string answer, int status, string? failure, string? text)
    {
        Task serving = Serve(answer);
        var request = WebRequest.Get(Address);
        request.SaveTo = status == 404 ? null : Target;
        await request.SendAsync();
        await serving;
        Assert.Equal((true, status, failure), (request.IsDone, request.Status, request.Failure));
        Assert.Equal(status == 200 ? text : null, File.Exists(Target) ? File.ReadAllText(Target) : null);
        // Text stays empty when the body goes to a file. Only the 404 case leaves SaveTo unset and
        // gets its body here.
        Assert.Equal(status == 404 ? text : "", request.Text);
        Assert.InRange(Directory.GetFiles(world.Folders.Writable).Length, 0, 1); // no half file stays
    }

    [Theory]
    [InlineData(1, "Timeout")]
    [InlineData(0, "Aborted")]
    public async Task ASilentServerEndsInTimeOrOnRequest(int seconds, string failure)
    {
        // Nobody accepts the connection, yet the system completes it for a started listener, so
        // the request connects and then hears nothing.
        var request = WebRequest.Get(Address);
        request.TimeoutSeconds = seconds;
        Task sending = request.SendAsync();
        if (seconds == 0)
        {
            // The abort comes while the request is under way. With TimeoutSeconds at 0 the result
            // must be "Aborted", not "Timeout".
            request.Abort();
        }

        await sending;
        Assert.Equal(failure, request.Failure);
    }

    /// <summary>It goes on where it stopped if the server can tell that the file is still the same, else it fails.</summary>
    [Theory]
    [InlineData("ETag: \"1\"\r\n", null, "whole")]
    [InlineData("", "ConnectFailure", null)]
    public async Task ADownloadThatStallsIsTakenUpAgainOrFails(string version, string? failure, string? text)
    {
        var request = WebRequest.Get(Address);
        (request.SaveTo, request.LongestSilence) = (Target, TimeSpan.FromSeconds(0.5));
        Task sending = request.SendAsync();
        using TcpClient first = await server.AcceptTcpClientAsync();
        // Three of five bytes are sent and the connection is kept open, so the limit on silence,
        // 0.5 s, has to end the wait. With an ETag the client then asks for the rest from byte 3,
        // and "who" and "le" make "whole".
        await first.GetStream().WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\n{version}Content-Length: 5\r\n\r\nwho"));
        if (failure is null)
        {
            string asked = await Serve("HTTP/1.1 206 Partial Content\r\nContent-Range: bytes 3-4/5\r\nContent-Length: 2\r\n\r\nle");
            Assert.Contains("Range: bytes=3-", asked);
        }

        // The limit of 20 s makes a request that never ends fail the test instead of blocking the
        // run.
        await sending.WaitAsync(TimeSpan.FromSeconds(20));
        Assert.Equal((failure, text), (request.Failure, File.Exists(Target) ? File.ReadAllText(Target) : null));
    }

    [Fact]
    public async Task WhoAsksForAPartDoesNotReadTheWhole()
    {
        // A status of 200 means the server ignored the wish for a part. The request must then end
        // without a failure and without a body, although far fewer bytes come than were announced.
        Task serving = Serve("HTTP/1.1 200 OK\r\nContent-Length: 900000000\r\n\r\nthe whole");
        var request = WebRequest.Get(Address);
        request.TakesPartOnly = true;
        await request.SendAsync();
        await serving;
        Assert.Equal((200, null, ""), (request.Status, request.Failure, request.Text));
    }

    [Fact]
    public async Task TheBodyHasOneType()
    {
        Task<string> serving = Serve("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n");
        WebRequest request = WebRequest.Post(Address, [1], "text/plain");
        // A Content-Type given as a header replaces the one passed to Post, and Single fails if
        // both are sent.
        request.Headers.Add(("Content-Type", "application/json"));
        await request.SendAsync();
        string type = Assert.Single((await serving).Split("\r\n"), line => line.StartsWith("Content-Type", StringComparison.OrdinalIgnoreCase));
        Assert.Equal("Content-Type: application/json", type);
    }

    [Theory]
    [InlineData(307, true, false, null)]
    [InlineData(308, false, true, null)]
    [InlineData(302, false, false, "there")]
    public async Task WhatIsForOneServerReachesNoOther(int status, bool hasHeader, bool hasBody, string? text)
    {
        // The second server differs in host name and port. A redirect to it is followed only by
        // the plain GET; a request with a header of its own or a body to send on ends as
        // ConnectFailure.
        using var other = new TcpListener(IPAddress.Loopback, 0);
        other.Start();
        Task<string> serving = Serve($"HTTP/1.1 {status} Moved\r\nLocation: http://127.0.0.1:{((IPEndPoint)other.LocalEndpoint).Port}/\r\nContent-Length: 0\r\n\r\n");
        Task<string> elsewhere = Serve("HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nthere", other);
        WebRequest request = hasBody ? WebRequest.Post(Address, [1]) : WebRequest.Get(Address);
        if (hasHeader)
        {
            request.Headers.Add(("token", "secret"));
        }

        await request.SendAsync();
        await serving;
        Assert.Equal((text is null ? "ConnectFailure" : null, text ?? ""), (request.Failure, request.Text));
        if (text is null)
        {
            // Serve is still waiting for a connection, which proves that the second server was
            // never contacted.
            Assert.False(elsewhere.IsCompleted);
        }
        else
        {
            await elsewhere; // which ends a little later than its answer arrives
        }
    }

    private Task<string> Serve(string answer) => Serve(answer, server);

    /// <summary>Gives one answer and tells what was asked.</summary>
    private static async Task<string> Serve(string answer, TcpListener server)
    {
        using TcpClient client = await server.AcceptTcpClientAsync();
        NetworkStream stream = client.GetStream();
        byte[] asked = new byte[4096];
        // One read takes at most 4096 bytes and only what has arrived by then, enough for the
        // header lines that tests look at.
        int length = await stream.ReadAsync(asked);
        await stream.WriteAsync(Encoding.ASCII.GetBytes(answer));
        return Encoding.ASCII.GetString(asked, 0, length);
    }
}
