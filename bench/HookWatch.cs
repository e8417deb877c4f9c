using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>Times what all components do in their hooks, apart from the engine's own work between them.</summary>
static class HookWatch
{
    static readonly List<double> Steps = [], Frames = [];
    static long _start;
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
    }

    public static void Print(string what) => Console.WriteLine($"{what}: {Median(Steps):0.000} ms a step, {Median(Frames):0.000} ms a frame");

    static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);

    static double Spent => Stopwatch.GetElapsedTime(_start).TotalMilliseconds;

    [Order(int.MinValue)]
    sealed class First : Component
    {
        protected override void OnFixedStep() => _start = Stopwatch.GetTimestamp();
        protected override void OnFrame() => _start = Stopwatch.GetTimestamp();
        protected override void OnLateFrame() => _start = Stopwatch.GetTimestamp();
    }

    [Order(int.MaxValue)]
    sealed class Last : Component
    {
        protected override void OnFixedStep() => Steps.Add(Spent);
        protected override void OnFrame() => _frame = Spent;
        protected override void OnLateFrame() => Frames.Add(_frame + Spent);
    }
}
