using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Kelto.Engine.Tests;

/// <summary>A request always ends, and tells whether an answer came and what it was.</summary>
public sealed class WebRequestTests : IDisposable
{
    private readonly World world = new();
    private readonly TcpListener server = new(IPAddress.Loopback, 0);

    public WebRequestTests() => server.Start();

    private string Address => $"http://localhost:{((IPEndPoint)server.LocalEndpoint).Port}/";

    private string Target => Path.Combine(world.Folders.Writable, "answer");

    public void Dispose()
    {
        server.Dispose();
        world.Dispose();
    }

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
        Assert.Equal(status == 404 ? text : "", request.Text);
        Assert.InRange(Directory.GetFiles(world.Folders.Writable).Length, 0, 1); // no half file stays
    }

    [Theory]
    [InlineData(1, "Timeout")]
    [InlineData(0, "Aborted")]
    public async Task ASilentServerEndsInTimeOrOnRequest(int seconds, string failure)
    {
        var request = WebRequest.Get(Address);
        request.TimeoutSeconds = seconds;
        Task sending = request.SendAsync();
        if (seconds == 0)
        {
            request.Abort();
        }

        await sending;
        Assert.Equal(failure, request.Failure);
    }

    private async Task Serve(string answer)
    {
        using TcpClient client = await server.AcceptTcpClientAsync();
        NetworkStream stream = client.GetStream();
        _ = await stream.ReadAsync(new byte[4096]);
        await stream.WriteAsync(Encoding.ASCII.GetBytes(answer));
    }
}
