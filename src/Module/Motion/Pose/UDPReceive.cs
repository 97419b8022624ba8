using System.Net;
using System.Net.Sockets;
using System.Text;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Hears the poses that a pose finder sends. Only the last one counts. Who may send, and on which of the device's addresses, are the
/// settings "PoseSender" and "PoseAddress": this device alone unless somebody changes them.
/// </summary>
[InTemplates]
public sealed class UDPReceive : Component
{
    public const string AddressSetting = "PoseAddress";
    public const string SenderSetting = "PoseSender";
    private const float StartDelay = 0.5f;

    /// <summary>Milliseconds after which nobody seems to send any more.</summary>
    private const long Silence = 2000;
    private static readonly TimeSpan pause = TimeSpan.FromSeconds(2);
    private static readonly string here = IPAddress.Loopback.ToString();

    [NotCopied]
    private CancellationTokenSource? ending;

    private volatile string? last;
    private long heardAt;

    public int port { get; set; } = 5052;

    public bool printToConsole { get; set; }

    /// <summary>True once it listens.</summary>
    public bool isReceive { get; private set; }

    /// <summary>The text of the last datagram.</summary>
    public string? data => last;

    /// <summary>Somebody sends poses now.</summary>
    public bool IsHeard => isReceive && last is { Length: > 0 } && Environment.TickCount64 - Volatile.Read(ref heardAt) < Silence;

    protected override void SwitchedOn()
    {
        ending = new CancellationTokenSource();
        After(StartDelay, () =>
        {
            CancellationToken end = ending.Token;
            IPAddress own = AddressOf(AddressSetting);
            IPAddress sender = AddressOf(SenderSetting);
            isReceive = true;
            Guard.Follow(this, Task.Run(() => ReceiveData(own, sender, end), CancellationToken.None));
        });
    }

    protected override void SwitchedOff()
    {
        isReceive = false;
        ending?.Cancel();
    }

    private IPAddress AddressOf(string setting) =>
        IPAddress.TryParse(World.Settings.GetText(setting, here), out IPAddress? address) ? address : IPAddress.Loopback;

    /// <summary>Another program may hold the port, or the network may go: it tries again after a pause.</summary>
    private async Task ReceiveData(IPAddress own, IPAddress sender, CancellationToken end)
    {
        while (!end.IsCancellationRequested)
        {
            try
            {
                using var client = new UdpClient(new IPEndPoint(own, port));
                while (true)
                {
                    UdpReceiveResult datagram = await client.ReceiveAsync(end).ConfigureAwait(false);
                    if (datagram.RemoteEndPoint.Address.Equals(sender))
                    {
                        Take(Encoding.UTF8.GetString(datagram.Buffer));
                    }
                }
            }
            catch (OperationCanceledException)
            {
                return;
            }
            catch (SocketException failure)
            {
                Log.Info($"Poses can't be received: {failure.Message}");
                await Task.Delay(pause, end).ContinueWith(static _ => { }, TaskScheduler.Default).ConfigureAwait(false);
            }
        }
    }

    private void Take(string text)
    {
        last = text;
        Volatile.Write(ref heardAt, Environment.TickCount64);
        if (printToConsole)
        {
            Log.Info(text);
        }
    }
}
