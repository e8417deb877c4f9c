using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>Measures the time and memory used by the hooks of all components, without the engine's own work in between.</summary>
static class HookProfiler
{
    static readonly List<double> StepTimes = [], FrameTimes = [];
    static long _startTime, _bytesAtStart, _bytes;
    static double _frameTime;

    /// <summary>Starts measuring in the current scene.</summary>
    public static void Start()
    {
        Scenes.Active.Add(new SceneObject("profiler") { new FirstComponent(), new LastComponent() });
        Reset();
    }

    public static void Reset()
    {
        StepTimes.Clear();
        FrameTimes.Clear();
        _bytes = 0;
    }

    public static void Print(string label) => Console.WriteLine($"{label}: {StepTimes.Median():0.000} ms per step, {FrameTimes.Median():0.000} ms and {_bytes / FrameTimes.Count} bytes per frame");

    static void StartTimer() => (_bytesAtStart, _startTime) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());

    /// <summary>Returns the milliseconds since the timer was started, and adds up the memory allocated since then.</summary>
    static double ReadTimer()
    {
        _bytes += GC.GetAllocatedBytesForCurrentThread() - _bytesAtStart;
        return Stopwatch.GetElapsedTime(_startTime).TotalMilliseconds;
    }

    [Order(int.MinValue)]
    sealed class FirstComponent : Component
    {
        protected override void OnFixedStep() => StartTimer();
        protected override void OnFrame() => StartTimer();
        protected override void OnLateFrame() => StartTimer();
    }

    [Order(int.MaxValue)]
    sealed class LastComponent : Component
    {
        protected override void OnFixedStep() => StepTimes.Add(ReadTimer());
        protected override void OnFrame() => _frameTime = ReadTimer();
        protected override void OnLateFrame() => FrameTimes.Add(_frameTime + ReadTimer());
    }
}
