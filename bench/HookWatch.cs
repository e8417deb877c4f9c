using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>Measures time and garbage of what all components do in their hooks, apart from the engine's own work between them.</summary>
static class HookWatch
{
    static readonly List<double> Steps = [], Frames = [];
    static long _start, _bytesAtStart, _bytes;
    static double _frame;

    /// <summary>From now on, in the running scene.</summary>
    public static void Begin()
    {
        Scenes.Active.Add(new SceneObject("watch") { new First(), new Last() });
        Forget();
    }

    public static void Forget()
    {
        Steps.Clear();
        Frames.Clear();
        _bytes = 0;
    }

    public static void Print(string what) => Console.WriteLine($"{what}: {Steps.Median():0.000} ms a step, {Frames.Median():0.000} ms and {_bytes / Frames.Count} bytes a frame");

    static void StartWatch() => (_bytesAtStart, _start) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());

    /// <summary>Gives the milliseconds since the start.</summary>
    static double ReadWatch()
    {
        _bytes += GC.GetAllocatedBytesForCurrentThread() - _bytesAtStart;
        return Stopwatch.GetElapsedTime(_start).TotalMilliseconds;
    }

    [Order(int.MinValue)]
    sealed class First : Component
    {
        protected override void OnFixedStep() => StartWatch();
        protected override void OnFrame() => StartWatch();
        protected override void OnLateFrame() => StartWatch();
    }

    [Order(int.MaxValue)]
    sealed class Last : Component
    {
        protected override void OnFixedStep() => Steps.Add(ReadWatch());
        protected override void OnFrame() => _frame = ReadWatch();
        protected override void OnLateFrame() => Frames.Add(_frame + ReadWatch());
    }
}
