using System.Diagnostics;

namespace Bench;

/// <summary>Repeats some work and prints what one turn of it takes. Warming up is the caller's matter.</summary>
static class Measure
{
    public static void Print(string what, int turns, Action work)
    {
        double[] times = new double[turns];
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < turns; i++)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        double mean = times.Average();
        Array.Sort(times);
        Console.WriteLine($"{what}: median {times[turns / 2]:0.000} ms, mean {mean:0.000}, 99 % below {times[turns * 99 / 100]:0.000}, {bytes / turns} bytes");
    }
}
