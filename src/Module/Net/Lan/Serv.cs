using System.Net;
using System.Net.Sockets;
using System.Text;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// A relay on this device: every message goes to the program and on to every connected client. Its work is done
/// on other threads; the program takes messages from <see cref="SocketTest"/>.
/// </summary>
public sealed class Serv : IDisposable
{
    public const int maxConn = 50;
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(2);
    private static readonly TimeSpan pause = TimeSpan.FromMilliseconds(20);
    private readonly Lock connsLock = new();
    private volatile bool isClosed;

    /// <summary>Gets each message with the address that it came from, on any thread.</summary>
    public Action<string, EndPoint?>? Received { get; set; }

    public Socket? listenfd { get; private set; }

    /// <summary>The program's own connection, which makes way for nobody.</summary>
    public EndPoint? Own { get; set; }

    public Conn[] conns { get; } = [.. Enumerable.Range(0, maxConn).Select(_ => new Conn())];

    public void Start(string host, int port)
    {
        listenfd = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        listenfd.Bind(new IPEndPoint(IPAddress.Parse(host), port));
        listenfd.Listen(maxConn);
        Log.Info("----服务端启动成功!");
        Guard.Follow(this, Task.Run(Accept));
    }

    /// <summary>A free place, or -1. Whoever comes when all are taken gets that of the one who has said nothing for longest.</summary>
    public int NewIndex() => Array.FindIndex(conns, conn => !conn.isUse);

    public void Dispose()
    {
        isClosed = true;
        listenfd?.Dispose();
        lock (connsLock)
        {
            Array.ForEach(conns, conn => conn.Close());
        }
    }

    /// <summary>A connection that breaks while it is taken costs only itself.</summary>
    private async Task Accept()
    {
        bool isOpen = true;
        while (isOpen)
        {
            Socket? accepted = null;
            try
            {
                accepted = await listenfd!.AcceptAsync().ConfigureAwait(false);
                Guard.Follow(this, Serve(Place(accepted), accepted));
            }
            catch (Exception failure) when (failure is SocketException or ObjectDisposedException)
            {
                Log.Info("A connection failed: " + failure.Message);
                accepted?.Dispose();
                isOpen = !isClosed;
                await Task.Delay(pause).ConfigureAwait(false); // there may be too many of them
            }
        }
    }

    private Conn Place(Socket accepted)
    {
        lock (connsLock)
        {
            int index = NewIndex();
            if (index < 0)
            {
                Log.Info("连接已满");
                Conn idle = conns.Where(conn => !Equals(conn.Address, Own)).MinBy(conn => conn.LastHeard)!;
                idle.Close();
                index = Array.IndexOf(conns, idle);
            }

            conns[index].Init(accepted);
            Log.Info($"客户端连接[{conns[index].GetAdress()}Conn池ID: {index}");
            return conns[index];
        }
    }

    private async Task Serve(Conn conn, Socket socket)
    {
        EndPoint? address = conn.Address;
        try
        {
            int count;
            while ((count = await socket.ReceiveAsync(conn.readBuff).ConfigureAwait(false)) > 0)
            {
                foreach (string message in conn.Take(count))
                {
                    Received?.Invoke(message, address);
                    await Relay(message).ConfigureAwait(false);
                }
            }
        }
        catch (Exception failure) when (failure is SocketException or ObjectDisposedException or InvalidDataException)
        {
            Log.Info(failure.Message);
        }

        Log.Info($"收到：{address}断开连接");
        lock (connsLock)
        {
            if (conn.socket == socket)
            {
                conn.Close();
            }
        }
    }

    private async Task Relay(string message)
    {
        Socket[] open;
        lock (connsLock)
        {
            open = [.. conns.Where(conn => conn.isUse).Select(conn => conn.socket!)];
        }

        byte[] bytes = Encoding.UTF8.GetBytes(message);
        await Task.WhenAll(open.Select(socket => Send(socket, bytes))).ConfigureAwait(false);
    }

    /// <summary>A client that doesn't read is cut off, so that the others go on getting their messages.</summary>
    private static async Task Send(Socket socket, byte[] bytes)
    {
        try
        {
            await socket.SendAsync(bytes).WaitAsync(patience).ConfigureAwait(false);
        }
        catch (Exception failure) when (failure is SocketException or ObjectDisposedException or TimeoutException)
        {
            Log.Info(failure.Message);
            socket.Dispose(); // its own reading then frees its place
        }
    }
}
