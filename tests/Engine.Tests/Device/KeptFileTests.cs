/*
 * Checks that a good file on disk outlives bad data, be it settings damaged between two runs or a
 * download that turns out to be something else. The first test opens several worlds over one data
 * folder, and the second has a local server give a wrong answer.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Kelto.Engine.Tests;

public class KeptFileTests
{
    [Fact]
    public void Damaged_settings_are_kept_and_the_last_good_ones_serve()
    {
        using var first = new World();
        first.Settings.Set("token", "mine");
        first.Settings.Flush();
        // Cut off in the middle, as after a broken write. The next world must set this text aside
        // as ".broken" and take the token from its last good copy.
        File.WriteAllText(first.Folders.SettingsFile, "{ \"token\": ");
        using var next = new World(new WorldOptions { DataFolder = first.Folders.Writable });
        Assert.Equal("mine", next.Settings.GetText("token"));
        Assert.Equal("{ \"token\": ", File.ReadAllText(first.Folders.SettingsFile + ".broken"));

        using var later = new World(new WorldOptions { DataFolder = first.Folders.Writable }); // nothing was changed meanwhile
        Assert.Equal("mine", later.Settings.GetText("token"));
    }

    [Fact]
    public async Task Another_file_than_the_one_asked_for_leaves_the_old_one()
    {
        using var world = new World();
        // Port 0 lets the system choose a free one, which the address below reads back.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        Task serving = Task.Run(async () =>
        {
            using TcpClient client = await server.AcceptTcpClientAsync();
            _ = await client.GetStream().ReadAsync(new byte[4096]);
            await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes("HTTP/1.1 200 OK\r\nContent-Length: 6\r\n\r\n<html>"));
        });
        string file = Path.Combine(world.Folders.Writable, "model.ab");
        File.WriteAllText(file, "good");
        using WebRequest request = WebRequest.Get($"http://localhost:{((IPEndPoint)server.LocalEndpoint).Port}/");
        request.SaveTo = file;
        // The answer is complete, with status 200 and all 6 bytes, so this check alone can refuse
        // it.
        request.Accepts = Bundle.IsBundle;
        await request.SendAsync();
        await serving;
        Assert.Equal(("ConnectFailure", "good"), (request.Failure, File.ReadAllText(file)));
    }
}
