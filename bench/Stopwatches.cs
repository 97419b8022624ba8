using System.Diagnostics;

namespace Kelto.Bench;

/// <summary>Times that other work on the machine disturbs as little as can be.</summary>
internal static class Stopwatches
{
    /// <summary>Milliseconds of the median run.</summary>
    public static double Median(int runs, Action work)
    {
        double[] times = new double[runs];
        work();
        for (int i = 0; i < runs; i++)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        Array.Sort(times);
        return times[runs / 2];
    }
}
