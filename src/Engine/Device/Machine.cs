using System.Net.NetworkInformation;

namespace Kelto.Engine;

/// <summary>What the program can tell about the machine that it runs on.</summary>
public static class Machine
{
    private const string IdKey = "DeviceId";

    /// <summary>Random, made at the first call and kept with the settings.</summary>
    public static string Id
    {
        get
        {
            Settings settings = World.Current.Settings;
            if (!settings.Has(IdKey))
            {
                settings.Set(IdKey, Guid.NewGuid().ToString("N"));
            }

            return settings.GetText(IdKey);
        }
    }

    /// <summary>Two letters, such as "zh", from the user's environment.</summary>
    public static string Language
    {
        get
        {
            string told = Environment.GetEnvironmentVariable("LC_ALL") is { Length: > 0 } all ? all : Environment.GetEnvironmentVariable("LANG") ?? "";
            return told.Length >= 2 && char.IsLetter(told[0]) && told[0] != 'C' ? told[..2].ToLowerInvariant() : "zh";
        }
    }

    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static bool IsOnline => NetworkInterface.GetIsNetworkAvailable();
}
