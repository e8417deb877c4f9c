using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>Measures frames and named sections of code.</summary>
public static class Profiler
{
    const int MaxFrames = 600, MaxSections = 256;

    static readonly Queue<FrameCost> RecentFrames = new(MaxFrames);
    static readonly ConcurrentDictionary<string, SectionCost> Sections = [];
    static FrameCost _frame;
    static long _partStart, _bytes;
    static int _drawCalls;

    /// <summary>The last 600 frames, oldest first.</summary>
    public static IReadOnlyCollection<FrameCost> Frames => RecentFrames;

    /// <summary>The graphics memory used by textures and buffers. 0 if nothing is drawn. Can be read from any thread.</summary>
    public static long GraphicsBytes => Loop.Host.Renderer?.Bytes ?? 0;

    /// <summary>Times a section of code on any thread: using (Profiler.Section("Ropes")). Ignores new names once there are 256.</summary>
    public static ProfileSection Section(string name) =>
        new(Sections.TryGetValue(name, out SectionCost? cost) ? cost : Sections.Count < MaxSections ? Sections.GetOrAdd(name, static _ => new()) : null);

    /// <summary>Logs the timings of recent frames and of all sections.</summary>
    [Command("profiler.report")]
    public static void Report()
    {
        var text = new StringBuilder($"{"last " + RecentFrames.Count + " frames",-24}{"mean ms",10}{"max ms",10}\n");
        Line("Work", static f => f.Work);
        foreach (FramePart part in Enum.GetValues<FramePart>())
            Line("  " + part, f => f[part]);
        Line("Draw calls", static f => f.DrawCalls);
        Line("Bytes allocated", static f => f.Bytes);
        text.Append($"\n{"section",-24}{"mean ms",10}{"calls",10}\n");
        foreach ((string name, SectionCost cost) in Sections.OrderByDescending(static s => s.Value.Milliseconds))
            text.Append(CultureInfo.InvariantCulture, $"{name,-24}{cost.Milliseconds / Math.Max(1, cost.Calls),10:0.000}{cost.Calls,10}\n");
        EngineLog.Info(text.ToString());

        void Line(string label, Func<FrameCost, double> getValue) =>
            text.Append(CultureInfo.InvariantCulture, $"{label,-24}{RecentFrames.Select(getValue).DefaultIfEmpty().Average(),10:0.###}{RecentFrames.Select(getValue).DefaultIfEmpty().Max(),10:0.###}\n");
    }

    [AtStart]
    static void Begin()
    {
        RecentFrames.Clear();
        Sections.Clear();
    }

    internal static void BeginFrame()
    {
        _frame = default;
        (_partStart, _bytes, _drawCalls) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread(), Loop.Host.Renderer?.DrawCalls ?? 0);
    }

    /// <summary>Attributes the time since the last call to this part of the frame.</summary>
    internal static void EndPart(FramePart part)
    {
        long now = Stopwatch.GetTimestamp();
        _frame[part] += (now - _partStart) * 1000f / Stopwatch.Frequency;
        _partStart = now;
    }

    internal static void EndFrame()
    {
        _frame.Bytes = GC.GetAllocatedBytesForCurrentThread() - _bytes;
        _frame.DrawCalls = (Loop.Host.Renderer?.DrawCalls ?? 0) - _drawCalls;
        if (RecentFrames.Count == MaxFrames)
            RecentFrames.Dequeue();
        RecentFrames.Enqueue(_frame);
    }
}
