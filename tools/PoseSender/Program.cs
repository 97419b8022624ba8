using System.Net;
using System.Net.Sockets;
using System.Text;

// Stands in for the program that finds a person's pose in the picture of a camera: sends a recorded movement again and again.
//   pose-sender [artifacts/content/3.txt] [port] [poses a second]
string record = args.ElementAtOrDefault(0) ?? "artifacts/content/3.txt";
int port = int.Parse(args.ElementAtOrDefault(1) ?? "5052");
int rate = int.Parse(args.ElementAtOrDefault(2) ?? "24");
if (!File.Exists(record))
{
    Console.Error.WriteLine($"There is no record '{record}'. Build the program first, or name another one.");
    return 1;
}

byte[][] poses = [.. File.ReadLines(record).Where(line => line.Length > 0).Select(Encoding.UTF8.GetBytes)];
if (poses.Length == 0)
{
    Console.Error.WriteLine($"'{record}' holds no pose.");
    return 1;
}

Console.WriteLine($"Sends {poses.Length} poses to port {port} of this device, {rate} a second. Ctrl+C ends it.");
using var ending = new CancellationTokenSource();
Console.CancelKeyPress += (_, press) =>
{
    press.Cancel = true;
    ending.Cancel();
};
using var client = new UdpClient();
using var beat = new PeriodicTimer(TimeSpan.FromSeconds(1.0 / rate));
var receiver = new IPEndPoint(IPAddress.Loopback, port);
try
{
    for (int at = 0; await beat.WaitForNextTickAsync(ending.Token); at = (at + 1) % poses.Length)
    {
        await client.SendAsync(poses[at], receiver, ending.Token);
    }
}
catch (OperationCanceledException)
{
    // Somebody has ended it.
}

return 0;
