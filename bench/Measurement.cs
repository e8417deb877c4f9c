using System.Diagnostics;
using Engine;
using Mirevale.Core.Pools;

namespace Bench;

/// <summary>Repeats an action and prints how much time and memory it takes. Doesn't warm it up first.</summary>
static class Measurement
{
    /// <param name="between">Runs after each repetition, but isn't measured.</param>
    public static void Print(string label, int count, Action work, Action? between = null)
    {
        double[] times = new double[count];
        Array.Fill(times, double.MaxValue);
        Print(label, times, Run(times, work, between));
    }

    /// <summary>Runs a series of actions several times, and only counts the best time of each. This reduces the influence of other programs.</summary>
    public static void PrintBest(string label, int runs, int count, Action setUp, Action work)
    {
        double[] times = new double[count];
        Array.Fill(times, double.MaxValue);
        long bytes = 0;
        for (int i = 0; i < runs; i++)
        {
            setUp();
            bytes = Run(times, work);
        }
        Print(label, times, bytes);
    }

    public static double Median(this List<double> times) => times.Order().ElementAt(times.Count / 2);

    /// <summary>Counts all objects except pooled ones. Their number depends on how many sounds and effects happened to play at once.</summary>
    public static int CountObjects() => Scenes.Loaded.Append(Scenes.Persistent).Sum(static scene => scene.Roots.Sum(CountTree));

    static int CountTree(SceneObject sceneObject) => sceneObject.Get<IPoolObject<string>>() is null ? 1 + sceneObject.Children.Sum(CountTree) : 0;

    static long Run(double[] bestTimes, Action work, Action? between = null)
    {
        long bytes = 0;
        for (int i = 0; i < bestTimes.Length; i++)
        {
            long bytesBefore = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            work();
            bestTimes[i] = Math.Min(bestTimes[i], Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            bytes += GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
            between?.Invoke();
        }
        return bytes;
    }

    static void Print(string label, double[] times, long bytes)
    {
        Array.Sort(times);
        int count = times.Length;
        Console.WriteLine($"{label}: median {times[count / 2]:0.000} ms, mean {times.Average():0.000} ms, 99th percentile {times[count * 99 / 100]:0.000} ms, {bytes / count} bytes");
    }
}
