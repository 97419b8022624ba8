using System.Net;
using System.Net.Sockets;
using System.Text;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class LanTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(1000)]
    public void Joined_and_split_messages_come_out_whole(int size)
    {
        byte[] stream = Encoding.UTF8.GetBytes("{\"a\":\"}{\\\"骨\"} \n{\"b\":{\"c\":1}}{\"d\":");
        var pieces = new JsonPieces();
        List<string> whole = [.. stream.Chunk(size).SelectMany(chunk => pieces.Add(chunk))];

        Assert.Equal(["{\"a\":\"}{\\\"骨\"}", "{\"b\":{\"c\":1}}"], whole);
    }

    [Fact]
    public async Task The_relay_sends_to_everybody_and_refuses_the_51st()
    {
        using var world = new World();
        var received = new System.Collections.Concurrent.ConcurrentQueue<string>();
        using var relay = new Serv { Received = (text, _) => received.Enqueue(text) };
        relay.Start("127.0.0.1", 0);
        var clients = new List<Socket>();
        for (int i = 0; i <= Serv.maxConn; i++)
        {
            var client = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 5000 };
            await client.ConnectAsync((IPEndPoint)relay.listenfd!.LocalEndPoint!);
            clients.Add(client);
        }

        byte[] buffer = new byte[100];
        Assert.Equal(0, clients[^1].Receive(buffer));
        clients[0].Send("{\"command\":\"20003\"}"u8);
        Assert.Equal("{\"command\":\"20003\"}", Encoding.UTF8.GetString(buffer, 0, clients[7].Receive(buffer)));
        Assert.Equal(["{\"command\":\"20003\"}"], received);
        clients.ForEach(client => client.Dispose());
    }
}
