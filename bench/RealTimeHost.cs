using System.Diagnostics;
using System.Globalization;
using Engine;
using Mirevale.Online;
using Mirevale.Tests.Helpers;

namespace Bench;

/// <summary>Runs the game in real time, as in a window: frames don't wait for other threads.</summary>
sealed class RealTimeHost : NullRenderHost, IHost
{
    static readonly ManualResetEventSlim NeverSet = new();

    public bool IsRealTime = true;

    public RealTimeHost() => Options = new() { Headless = true, DeveloperMode = true };

    bool IHost.HasManualClock => !IsRealTime;

    /// <summary>Starts the game and waits until the player has logged in.</summary>
    public static Play Start(params string[] allowed)
    {
        Play play = GameSetup.StartWithHost(new RealTimeHost(), allowed);
        while (Network.ApiClient is not { IsFullAccount: true })
            RunFrame();
        return play;
    }

    /// <summary>Runs a frame at 60 fps, and returns how long its work took, in milliseconds.</summary>
    public static double RunFrame()
    {
        const double FrameTime = 1000.0 / 60;
        long start = Stopwatch.GetTimestamp();
        Loop.Frame(FrameTime / 1000);
        double elapsed = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        if (elapsed < FrameTime)
            NeverSet.Wait(TimeSpan.FromMilliseconds(FrameTime - elapsed));
        return elapsed;
    }

    /// <summary>Runs a frame and returns how long the main thread kept the processor busy, in milliseconds. Ignores other programs and waiting for the garbage collector.</summary>
    public static double MeasureFrameWork()
    {
        double timeBefore = GetProcessorTime();
        RunFrame();
        return GetProcessorTime() - timeBefore;
    }

    static double GetProcessorTime() => long.Parse(File.ReadAllText("/proc/thread-self/schedstat").Split(' ')[0], CultureInfo.InvariantCulture) / 1e6;

    public static string Describe(List<double> frameTimes)
    {
        frameTimes.Sort();
        return $"median {frameTimes[frameTimes.Count / 2]:0.0} ms, 99th percentile {frameTimes[frameTimes.Count * 99 / 100]:0.0} ms, longest {frameTimes[^1]:0.0} ms";
    }
}
