using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Serial numbers of disks, which this system keeps from programs.</summary>
public static class DiskID
{
    private const string NotAvailable = "not available";

    public static void GetStart() => Log.Info("硬盘编号:" + NotAvailable);

    public static string HDVal() => NotAvailable;

    public static string GetDiskVolume(string drive) => NotAvailable;
}
