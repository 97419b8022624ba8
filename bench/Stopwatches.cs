using System.Diagnostics;

namespace Kelto.Bench;

/// <summary>Times that other work on the machine disturbs as little as can be.</summary>
internal static class Stopwatches
{
    private static readonly TimeSpan warmUp = TimeSpan.FromSeconds(0.4);

    /// <summary>Milliseconds of the median run, once the code has been compiled for speed.</summary>
    public static double Median(int runs, Action work) => Times(runs, work)[runs / 2];

    /// <summary>Of the shortest run: fair to what needs all processors at once and waits for the busiest.</summary>
    public static double Shortest(int runs, Action work) => Times(runs, work)[0];

    private static double[] Times(int runs, Action work)
    {
        double[] times = new double[runs];
        for (long begin = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(begin) < warmUp;)
        {
            work();
        }

        for (int i = 0; i < runs; i++)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        Array.Sort(times);
        return times;
    }
}
