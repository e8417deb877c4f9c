using System.Diagnostics;

namespace Bench;

/// <summary>Repeats some work and prints what one turn of it takes. Warming up is the caller's matter, and what comes between two turns isn't measured.</summary>
static class Measure
{
    public static void Print(string what, int turns, Action work, Action? between = null)
    {
        double[] times = new double[turns];
        Array.Fill(times, double.MaxValue);
        Print(what, times, Run(times, work, between));
    }

    /// <summary>The same run several times, with the best time of each turn: what the machine does besides falls away.</summary>
    public static void PrintBest(string what, int runs, int turns, Action begin, Action work)
    {
        double[] times = new double[turns];
        Array.Fill(times, double.MaxValue);
        long bytes = 0;
        for (int i = 0; i < runs; i++)
        {
            begin();
            bytes = Run(times, work);
        }
        Print(what, times, bytes);
    }

    public static double Median(this List<double> times) => times.Order().ElementAt(times.Count / 2);

    static long Run(double[] best, Action work, Action? between = null)
    {
        long bytes = 0;
        for (int i = 0; i < best.Length; i++)
        {
            long bytesBefore = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            work();
            best[i] = Math.Min(best[i], Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            bytes += GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
            between?.Invoke();
        }
        return bytes;
    }

    static void Print(string what, double[] times, long bytes)
    {
        Array.Sort(times);
        int turns = times.Length;
        Console.WriteLine($"{what}: median {times[turns / 2]:0.000} ms, mean {times.Average():0.000}, 99 % below {times[turns * 99 / 100]:0.000}, {bytes / turns} bytes");
    }
}
