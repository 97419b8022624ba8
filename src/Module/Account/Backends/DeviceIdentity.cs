using System.Runtime.InteropServices;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What logins say of the device; nothing of it leaves before the privacy agreement is accepted.</summary>
internal static class DeviceIdentity
{
    private const string Nobody = "00000000-0000-0000-0000-000000000000";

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
