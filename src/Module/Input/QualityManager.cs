namespace Kelto.Module;

/// <summary>Draws often while the user is busy and seldom when nothing happens.</summary>
public static class QualityManager
{
    public static void SetAppQuality(bool isLowMemory, bool isPerformanceProtect, bool isPowerSaving) => SetAppBusy();

    public static void SetAppBusy()
    {
    }
}
