using System.ComponentModel;
using System.Diagnostics;

namespace Kelto.Engine;

/// <summary>Opens web pages in the user's own browser.</summary>
public sealed class SystemBrowser
{
    /// <summary>Tests take the address here.</summary>
    public Action<string> Show { get; set; } = static address =>
    {
        try
        {
            Process.Start(new ProcessStartInfo(address) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception failure) when (failure is Win32Exception or InvalidOperationException)
        {
            Log.Error($"The browser can't be opened: {failure.Message}");
        }
    };

    /// <summary>Anything but a web address is refused, since the system might run it.</summary>
    public static void Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) || uri.Scheme is not ("http" or "https"))
        {
            Log.Error("Only web addresses open in the browser.");
            return;
        }

        World world = World.Current;
        _ = Task.Run(async () =>
        {
            string real = await world.Single<WebDoor>().RealAddress(address).ConfigureAwait(false);
            world.Single<SystemBrowser>().Show(real);
        });
    }
}
