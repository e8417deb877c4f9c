using System.Diagnostics;
using System.Globalization;
using Engine;
using Mirevale.Online;
using Mirevale.Tests.Helpers;

namespace Bench;

/// <summary>As in a window, nobody waits for what isn't ready, and frames come in real time.</summary>
sealed class LiveHost : BlindHost, IHost
{
    static readonly ManualResetEventSlim Never = new();

    public bool IsLive = true;

    public LiveHost() => Options = new() { Headless = true, DeveloperMode = true };

    bool IHost.HasManualClock => !IsLive;

    /// <summary>With a player who is logged in.</summary>
    public static Play Start(params string[] allowed)
    {
        Play play = Repository.StartIn(new LiveHost(), allowed);
        while (Network.ApiClient is not { IsFullAccount: true })
            Frame();
        return play;
    }

    /// <summary>Gives the milliseconds that it took.</summary>
    public static double Frame()
    {
        const double Whole = 1000.0 / 60;
        long start = Stopwatch.GetTimestamp();
        Loop.Frame(Whole / 1000);
        double taken = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        if (taken < Whole)
            Never.Wait(TimeSpan.FromMilliseconds(Whole - taken));
        return taken;
    }

    /// <summary>Gives the milliseconds that the processor worked on it: neither other programs count, nor the collection of garbage, which waits for them.</summary>
    public static double WorkOfFrame()
    {
        double before = Work();
        Frame();
        return Work() - before;
    }

    static double Work() => long.Parse(File.ReadAllText("/proc/thread-self/schedstat").Split(' ')[0], CultureInfo.InvariantCulture) / 1e6;

    public static string Describe(List<double> frames)
    {
        frames.Sort();
        return $"median {frames[frames.Count / 2]:0.0} ms, 99 % below {frames[frames.Count * 99 / 100]:0.0}, longest {frames[^1]:0.0}";
    }
}
