using System.Runtime.InteropServices;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What logins say of the program and its device; nothing of the device leaves before the privacy agreement is accepted.</summary>
internal static class DeviceIdentity
{
    private const string Nobody = "00000000-0000-0000-0000-000000000000";

    /// <summary>What the servers' forms call it.</summary>
    public static string Of(string key) => key switch
    {
        "deviceId" or "device_id" => Id,
        "brand" => Brand,
        "model" => Model,
        "devicePlat" => "app",
        "plat" or "mbRegSource" => Api.GetPlatform(),
        "business" => NetInterface.business,
        "appVersion" => NewNetInterface.DotAppVersion,
        _ => throw new ArgumentException($"No form asks for '{key}'"),
    };

    /// <summary>A random mark of this installation, not of the machine.</summary>
    public static string Id
    {
        get
        {
            Settings saved = World.Current.Settings;
            if (!UserSystem.GlobalAgree)
            {
                return Nobody;
            }

            if (!saved.Has("deviceId"))
            {
                saved.Set("deviceId", Guid.NewGuid().ToString());
            }

            return saved.GetText("deviceId");
        }
    }

    public static string Brand => UserSystem.GlobalAgree ? "Desktop" : "";

    public static string Model => UserSystem.GlobalAgree ? RuntimeInformation.OSDescription : "";
}
