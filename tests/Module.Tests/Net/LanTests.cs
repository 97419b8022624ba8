/*
 * Checks the link to clients on the local network: JsonPieces cuts a byte stream into messages,
 * Serv relays them to its connections, and SocketTest ties the relay to MessageToWebInterface,
 * which marks groups of parts on the model. The relay tests use bare sockets. The later ones open
 * a body, run model work through body.Do and turn frames with body.Until, while a socket plays the
 * client. Port 0 lets the system choose a free port, which is read back afterwards.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class LanTests
{
    /// <summary>
    /// Chunks of 1 byte cut the three-byte character 骨 apart, while 1000 delivers the whole stream
    /// at once.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(1000)]
    public void Joined_and_split_messages_come_out_whole(int size)
    {
        // The first message has braces and an escaped quote inside a string, which must not count
        // as its end. The last one is unfinished and so must not come out.
        byte[] stream = Encoding.UTF8.GetBytes("{\"a\":\"}{\\\"骨\"} \n{\"b\":{\"c\":1}}{\"d\":");
        var pieces = new JsonPieces();
        List<string> whole = [.. stream.Chunk(size).SelectMany(chunk => pieces.Add(chunk))];

        Assert.Equal(["{\"a\":\"}{\\\"骨\"}", "{\"b\":{\"c\":1}}"], whole);
    }

    [Fact]
    public async Task The_relay_sends_to_everybody_and_the_51st_gets_the_place_of_an_idle_one()
    {
        using var world = new World();
        var received = new System.Collections.Concurrent.ConcurrentQueue<string>();
        using var relay = new Serv { Received = (text, _) => received.Enqueue(text) };
        relay.Start("127.0.0.1", 0);
        var clients = new List<Socket>();
        // The bound is inclusive, so one client more than maxConn connects.
        for (int i = 0; i <= Serv.maxConn; i++)
        {
            var client = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 5000 };
            await client.ConnectAsync((IPEndPoint)relay.listenfd!.LocalEndPoint!);
            clients.Add(client);
        }

        byte[] buffer = new byte[100];
        // Receiving 0 bytes means that the other side has closed: the first client, idle the
        // longest, had to make room.
        Assert.Equal(0, clients[0].Receive(buffer));
        clients[^1].Send("{\"command\":\"20003\"}"u8);
        // The last client sent this and the eighth receives it, so the newcomer has a working
        // place and the others kept theirs.
        Assert.Equal("{\"command\":\"20003\"}", Encoding.UTF8.GetString(buffer, 0, clients[7].Receive(buffer)));
        Assert.Equal(["{\"command\":\"20003\"}"], received);
        clients.ForEach(client => client.Dispose());
    }

    [Fact]
    public async Task Hundreds_of_connections_that_break_at_once_leave_the_relay_open()
    {
        using var world = new World();
        using var relay = new Serv();
        relay.Start("127.0.0.1", 0);
        var address = (IPEndPoint)relay.listenfd!.LocalEndPoint!;
        for (int i = 0; i < 500; i++)
        {
            // Lingering for 0 seconds makes Dispose reset the connection instead of closing it in
            // order, so the relay meets broken connections while it is still accepting.
            using var hasty = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { LingerState = new LingerOption(true, 0) };
            await hasty.ConnectAsync(address);
        }

        using var client = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 5000 };
        await client.ConnectAsync(address);
        client.Send("{}"u8);
        // The relay sends to the sender as well, so the two bytes of {} come back.
        Assert.Equal(2, client.Receive(new byte[10]));
    }

    [Fact]
    public async Task A_web_page_is_no_client()
    {
        using var world = new World();
        bool hasCome = false;
        using var relay = new Serv { Received = (_, _) => hasCome = true };
        relay.Start("127.0.0.1", 0);
        using var page = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 5000 };
        await page.ConnectAsync((IPEndPoint)relay.listenfd!.LocalEndPoint!);
        // A browser can post to a local port, and the body here is a valid command. The relay must
        // close the connection at the HTTP opening, before the command is passed to Received.
        page.Send("POST / HTTP/1.1\r\n\r\n{\"command\":\"20003\"}"u8);
        Assert.Equal(0, page.Receive(new byte[10]));
        Assert.False(hasCome);
    }

    [Fact]
    public void A_group_that_is_asked_for_too_early_leaves_no_marker()
    {
        using var program = new RunningProgram();
        var group = new JsonObject { ["partName"] = "股骨", ["modelName"] = new JsonArray("GuGu_L") };
        // The program runs here without an opened body, so the named part can't be found and no
        // marker may be left behind.
        program.Post(() => MessageToWebInterface.Instance!.CenterModelEvent([group]));
        Assert.Empty(MessageToWebInterface.Instance!.currentCenter);
    }

    [Fact]
    public void A_group_lights_its_parts()
    {
        using var body = new OpenBody();
        Model[] lit = [];
        body.Do(() => lit = LinkedModel.SelectModels(["KuanGu_R"], true));
        // One group name stands for three parts. They are sorted because their order is not part
        // of the promise.
        Assert.Equal(["KuanGu_ChiGu_R", "KuanGu_QiaGu_R", "KuanGu_ZuoGu_R"], lit.Select(part => part.Object.Name).Order());
    }

    [Fact]
    public void One_message_with_thousands_of_groups_does_not_stop_the_window()
    {
        using var body = new OpenBody();
        // The names differ so that each group gets its own marker, though all point to the same
        // part.
        JsonArray groups = [.. Enumerable.Range(0, 20_000).Select(i => new JsonObject { ["partName"] = $"{i}", ["modelName"] = new JsonArray("GuGu_L") })];
        MessageToWebInterface web = MessageToWebInterface.Instance!;
        body.Do(() => web.CenterModelEvent(groups));
        // After one turn the work is still going on, and at least one but no more than half of the
        // groups are done. This shows that it is spread over frames.
        Assert.True(web.IsBusy);
        Assert.InRange(web.currentCenter.Count, 1, 10_000);
        body.Until(() => !web.IsBusy, "all groups");
        Assert.Equal(20_000, web.currentCenter.Count);
    }

    /// <summary>The client hides its notes while the model moves, and places them anew afterwards.</summary>
    [Fact]
    public void A_drag_is_followed_from_its_first_way_to_its_end()
    {
        using var body = new OpenBody();
        MessageToWebInterface web = MessageToWebInterface.Instance!;
        // A marked group comes first, and the drag starts when its work is finished.
        body.Do(() => web.CenterModelEvent([new JsonObject { ["partName"] = "股骨", ["modelName"] = new JsonArray("GuGu_L") }]));
        body.Until(() => !web.IsBusy, "the group");
        SocketTest link = SocketTest.instance!;
        link.port = 0;
        body.Do(link.StartServer);
        using var client = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 5000 };
        client.Connect(link.ip, link.ListeningPort);
        Task joined = Task.CompletedTask;
        // The program joins its own relay as a client, so what it tells reaches the test's socket
        // through the relay.
        body.Do(() => joined = link.Connetion(link.ip, link.ListeningPort));
        body.Until(() => joined.IsCompleted, "the link");

        // Pressing alone starts nothing; the way from 500 to 540 does, and with it comes the
        // message to hide the notes.
        Move(InputKind.ButtonPressed, 500);
        Assert.False(web.IsStart);
        Move(InputKind.PointerMoved, 540);
        Assert.Equal((true, false), (web.IsStart, web.IsMove));
        Assert.Equal(WebCommand.HIDE_INFOS, Told());
        Move(InputKind.ButtonReleased, 540);
        Assert.False(web.IsStart);
        Assert.Equal(WebCommand.SHOW_INFOS, Told());

        // Takes whatever one Receive brings as a single message. This works because each message
        // is read before the next input is given.
        string Told()
        {
            byte[] buffer = new byte[1000];
            return Json.Read(Encoding.UTF8.GetString(buffer, 0, client.Receive(buffer))).TextOf("command");
        }

        void Move(InputKind kind, float x)
        {
            // Just x changes, so the drag is purely sideways; two frames let the input be handled
            // before the asserts.
            body.World.Input.Add(new InputEvent(kind) { Point = new System.Numerics.Vector2(x, 900) });
            body.World.Frame.RunMany(2);
        }
    }

    [Fact]
    public async Task A_client_lights_up_parts_and_follows_them()
    {
        using var body = new OpenBody();
        SocketTest link = SocketTest.instance!;
        body.Do(() =>
        {
            link.port = 0;
            link.Run(link.AutoSimulationStart(null));
        });
        body.Until(() => link.socket is { Connected: true }, "the link");
        using var client = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 5000 };
        await client.ConnectAsync("127.0.0.1", link.ListeningPort);
        var pieces = new JsonPieces();
        var answers = new Queue<JsonNode>();

        // One group has an unknown part beside a real one, the other has no parts. Both get an
        // entry in the answer, but just the first gets a marker.
        client.Send("{\"command\":\"20004\",\"partList\":[{\"partName\":\"股骨\",\"modelName\":[\"GuGu_L\",\"nothing\"]},{\"partName\":\"空\",\"modelName\":[]}]}"u8);
        JsonArray first = Next("10001");
        Assert.Equal(2, first.Count);
        Assert.Equal("股骨", Assert.Single(MessageToWebInterface.Instance!.currentCenter).Name);

        // Moving the object sends nothing by itself here; the end of the drag makes the program
        // send the positions again, and they must differ from the first ones.
        body.Do(() => body.View.ModelOperatorHandle!.newSceneObject.Place.Position += new System.Numerics.Vector3(0.2f, 0, 0));
        body.Do(MessageToWebInterface.Instance.MouseDragEndEvent);
        Assert.NotEqual(first[0]!["股骨"]!.ToString(), Next("10001")[0]!["股骨"]!.ToString());

        client.Send("{\"command\":\"20003\"}"u8);
        body.Until(() => MessageToWebInterface.Instance.currentCenter.Count == 0, "the end of the markers");

        // Waits for the next message with this command. The relay also returns the client's own
        // requests, such as 20004, so messages with another command are taken from the queue and
        // dropped.
        JsonArray Next(string command)
        {
            JsonNode? found = null;
            body.Until(
                () =>
                {
                    byte[] buffer = new byte[4096];
                    // Receive would block the frames that have to produce the answer, so it is
                    // called when bytes are already waiting.
                    if (client.Available > 0)
                    {
                        pieces.Add(buffer.AsSpan(0, client.Receive(buffer))).ForEach(text => answers.Enqueue(JsonNode.Parse(text)!));
                    }

                    return answers.TryDequeue(out found) && found["command"]!.ToString() == command;
                },
                command);
            return found!["Positions"]!.AsArray();
        }
    }
}
