/*
 * Runs a local relay together with one client connection of the program's own. StartServer creates
 * the Serv, whose texts go into a queue; FrameTick empties that queue into the web interface, so
 * its handler never touches the screen. Connetion opens the own socket, to the relay or to
 * OtherPort, and Receive collects what arrives there in recvStr, apart from the queue.
 * AutoSimulationStart does both in order: the relay must be listening before ListeningPort can be
 * joined.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net.Sockets;
using System.Text;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// Opens the program to clients on this device: starts the relay, keeps the program's own connection to it, and
/// hands what comes in to the main thread. Nothing listens until it is asked to.
/// </summary>
public sealed class SocketTest : Component
{
    public const int buffer_Size = 1024;
    /// <summary>
    /// Checked before a text is added, not after: at 300 characters the next text is still
    /// appended, at 301 it starts afresh. recvStr can therefore grow well past this number.
    /// </summary>
    private const int LongestKept = 300;
    private const float ToastSeconds = 0.8f;

    /// <summary>However much comes in, the window goes on.</summary>
    private static readonly TimeSpan shareOfFrame = TimeSpan.FromMilliseconds(4);

    /// <summary>
    /// Outlives a restart of the relay, so texts queued by the earlier server are still shown.
    /// </summary>
    private readonly ConcurrentQueue<string> messages = new();
    private Serv? server;

    public static SocketTest? instance => ScenePlaced.FindQuietly<SocketTest>();

    public string ip { get; set; } = "127.0.0.1";

    public int port { get; set; } = 8002;

    /// <summary>Another program's server, which <see cref="connServer"/> reaches.</summary>
    public int OtherPort { get; set; } = 8001;

    public CanvasButton? btn { get; set; }

    public CanvasButton? connServer { get; set; }

    public CanvasButton? sendMSG { get; set; }

    /// <summary>
    /// Set before the connection is made and kept when it fails, so a value here doesn't mean
    /// connected.
    /// </summary>
    public Socket? socket { get; private set; }

    /// <summary>The last texts that the program's own connection received.</summary>
    public string recvStr { get; private set; } = "";

    /// <summary>Where the relay listens; 0 before it does.</summary>
    public int ListeningPort => (server?.listenfd?.LocalEndPoint as System.Net.IPEndPoint)?.Port ?? 0;

    /// <summary>Starts the relay and joins it.</summary>
    public IEnumerator AutoSimulationStart(Action? callback)
    {
        StartServer();
        yield return Wait.Seconds(2);
        Toast("连接服务端");
        // Read only after the wait, from the listening socket itself rather than from the wished
        // port.
        yield return Wait.For(Connetion(ip, ListeningPort));
        // Runs after a refused connection too, because Connetion logs a SocketException and
        // returns normally.
        callback?.Invoke();
    }

    public void StartServer()
    {
        Toast("启动服务端");
        // The earlier relay has to let go of the port before the new one asks for it.
        server?.Dispose();
        server = new Serv { Received = (text, _) => messages.Enqueue(text) };
        try
        {
            server.Start(ip, port);
        }
        catch (SocketException failure)
        {
            Log.Error($"No other program can join: port {port} can't be used ({failure.Message}).");
            Console.Error.WriteLine($"Port {port} can't be used, so no other program can join: {failure.Message}");
        }
    }

    public async Task Connetion(string ip, int port)
    {
        socket?.Dispose();
        // Kept in a local so that this call and its receive loop stay with their socket when a
        // later call replaces the field.
        var own = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket = own;
        try
        {
            await own.ConnectAsync(ip, port);
            // Known only once connected. The relay sees this client under the same address and
            // port, and can tell it from others by them.
            server?.Own = own.LocalEndPoint;
            Log.Info($"客户端地址---{own.LocalEndPoint}");
            Guard.Follow(this, Task.Run(() => Receive(own)));
        }
        catch (SocketException failure)
        {
            Log.Info(failure.Message);
        }
    }

    public void Send() => Send(" ----hello !  this is a msg!");

    /// <summary>Without a connection the text is dropped.</summary>
    public void Send(string text)
    {
        try
        {
            // Connected tells how the last operation went, so a peer that has since gone shows
            // only when the send fails.
            if (socket is { Connected: true } connected)
            {
                Guard.Follow(this, connected.SendAsync(Encoding.UTF8.GetBytes(text)));
            }
        }
        catch (Exception failure) when (failure is SocketException or ObjectDisposedException)
        {
            Log.Info(failure.Message);
        }
    }

    public void ShowMessage(string text) => MessageToWebInterface.Instance?.OnReceive(text);

    protected override void Started()
    {
        btn?.OnClick.Add(StartServer);
        // Only one socket is held: this click gives up the connection to the relay.
        connServer?.OnClick.Add(() =>
        {
            Toast("连接服务端");
            Guard.Follow(this, Connetion(ip, OtherPort));
        });
        sendMSG?.OnClick.Add(Send);
    }

    protected override void FrameTick()
    {
        long start = Stopwatch.GetTimestamp();
        // The order matters: TryDequeue comes last, so a text leaves the queue only when there is
        // time and the interface isn't busy; the rest waits for a later frame. With no interface
        // at all, texts are taken out and dropped.
        while (Stopwatch.GetElapsedTime(start) < shareOfFrame && MessageToWebInterface.Instance is not { IsBusy: true }
            && messages.TryDequeue(out string? text))
        {
            ShowMessage(text);
        }
    }

    protected override void Destroyed()
    {
        socket?.Dispose();
        server?.Dispose();
    }

    private static void Toast(string text) => ToastManager.GetInstance()?.CreatToast(text, ToastSeconds);

    private async Task Receive(Socket own)
    {
        byte[] buffer = new byte[buffer_Size];
        try
        {
            int count;
            // Zero bytes mean that the other side has closed, which ends the loop; disposing the
            // socket ends it by an exception.
            while ((count = await own.ReceiveAsync(buffer).ConfigureAwait(false)) > 0)
            {
                string kept = recvStr.Length > LongestKept ? "" : recvStr;
                recvStr = $"{kept}{own.LocalEndPoint}{Encoding.UTF8.GetString(buffer, 0, count)}\n";
            }
        }
        catch (Exception failure) when (failure is SocketException or ObjectDisposedException)
        {
            Log.Info(failure.Message);
        }
    }
}
