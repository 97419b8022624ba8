using System.Collections;
using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Looks at the memory in use from time to time and frees what nobody needs once it grows too large.
/// </summary>
public sealed class MemoryMonitor : Component
{
    private const float Megabyte = 1 << 20;

    public float warningThresholdMB { get; set; } = 150;

    public float criticalThresholdMB { get; set; } = 200;

    /// <summary>Seconds between two looks.</summary>
    public float checkInterval { get; set; } = 5;

    public bool isMonitoring { get; set; }

    /// <summary>What else can be freed when memory runs short.</summary>
    public Action? memoryCleanupAction { get; set; }

    /// <summary>Memory of the program's own objects; tests tell another figure.</summary>
    internal Func<float> Used { get; set; } = static () => GC.GetTotalMemory(false) / Megabyte;

    public void StartMemoryMonitor()
    {
        if (!isMonitoring)
        {
            isMonitoring = true;
            Run(Watch());
        }
    }

    public float GetTotalUsedMemoryMB() => Used();

    public void PerformMemoryCleanup(bool isCritical)
    {
        Catalogue.Current.Sweep();
        GC.Collect();
        if (isCritical)
        {
            memoryCleanupAction?.Invoke();
        }

        Log.Info($"清理完成，当前内存: {Text(Used())}MB");
    }

    protected override void Destroyed() => isMonitoring = false;

    private static string Text(float megabytes) => megabytes.ToString("F2", CultureInfo.InvariantCulture);

    private IEnumerator Watch()
    {
        yield return Wait.Seconds(checkInterval);
        while (isMonitoring)
        {
            Look(GetTotalUsedMemoryMB());
            yield return Wait.Seconds(checkInterval);
        }
    }

    private void Look(float used)
    {
        Log.Info($"当前内存使用量: {Text(used)}MB");
        if (used > criticalThresholdMB)
        {
            Log.Warning(FormattableString.Invariant($"内存超过临界值({criticalThresholdMB}MB)，执行紧急清理"));
            PerformMemoryCleanup(true);
        }
        else if (used > warningThresholdMB)
        {
            Log.Warning(FormattableString.Invariant($"内存超过警告值({warningThresholdMB}MB)，执行常规清理"));
            PerformMemoryCleanup(false);
        }
    }
}
