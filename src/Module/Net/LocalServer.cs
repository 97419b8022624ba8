using System.Diagnostics;
using System.Runtime.InteropServices;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The sample server, started as a process of its own when a server address leads to it. Requests that come
/// before it is up wait for it; it ends with the program, even if that crashes.
/// </summary>
public sealed class LocalServer : IDisposable
{
    private const string Listening = "listening ";
    private readonly Lock processLock = new();
    private Process? process;
    private bool isDisposed;

    /// <param name="isOnTrial">The server also answers what only tests ask for.</param>
    public static void Start(bool isOnTrial = false)
    {
        if (ServerAddresses.Current.NeedsLocalServer)
        {
            World world = World.Current;
            var server = world.Single<LocalServer>();
            string data = Path.Combine(world.Folders.Writable, "server");
            string[] arguments = ["--content", world.Folders.Package, "--data", data, "--with-parent", .. isOnTrial ? ["--on-trial"] : Array.Empty<string>()];
            Task<Uri[]> addresses = Task.Run(() => server.Run(Path.Combine(AppContext.BaseDirectory, "server"), arguments));
            world.Single<WebDoor>().Stand(ServerAddresses.LocalHost, One(addresses, 0), One(addresses, 1));
        }
    }

    public void Dispose()
    {
        lock (processLock)
        {
            isDisposed = true;
            if (process is { HasExited: false })
            {
                process.Kill();
            }

            process?.Dispose();
        }
    }

    /// <summary>The runtime that runs this program, which may lie in the user's own folder, where nobody looks for it.</summary>
    private static string RuntimeRoot => Path.GetFullPath(Path.Combine(RuntimeEnvironment.GetRuntimeDirectory(), "../../.."));

    private static async Task<Uri> One(Task<Uri[]> addresses, int number) => (await addresses.ConfigureAwait(false))[number];

    /// <summary>Where it answers everything, and where only files and pages.</summary>
    private async Task<Uri[]> Run(string folder, string[] arguments)
    {
        string program = Path.Combine(folder, OperatingSystem.IsWindows() ? "Kelto.StandIn.exe" : "Kelto.StandIn");
        var start = new ProcessStartInfo(program, arguments)
        {
            RedirectStandardInput = true, // the server ends when this closes
            RedirectStandardOutput = true,
            UseShellExecute = false,
        };
        start.Environment["DOTNET_ROOT"] = RuntimeRoot;
        try
        {
            Process started = Begin(start);
            while (await started.StandardOutput.ReadLineAsync().ConfigureAwait(false) is { } line)
            {
                if (line.StartsWith(Listening, StringComparison.Ordinal))
                {
                    return [.. line[Listening.Length..].Split(' ').Select(address => new Uri(address))];
                }
            }

            throw new InvalidOperationException("it ended before it listened");
        }
        catch (Exception failure) when (!isDisposed)
        {
            Log.Error($"The sample server can't be started: {failure.Message}");
            throw new InvalidOperationException(failure.Message, failure);
        }
    }

    private Process Begin(ProcessStartInfo start)
    {
        lock (processLock)
        {
            ObjectDisposedException.ThrowIf(isDisposed, this);
            return process = Process.Start(start)!;
        }
    }
}
