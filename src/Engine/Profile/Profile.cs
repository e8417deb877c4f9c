using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>Where the time goes: frame by frame, and in the sections that somebody has named.</summary>
public static class Profile
{
    const int MostFrames = 600, MostSections = 256;

    static readonly Queue<FrameCost> Last = new(MostFrames);
    static readonly ConcurrentDictionary<string, SectionCost> Sections = [];
    static FrameCost _frame;
    static long _mark, _bytes;
    static int _drawCalls;

    /// <summary>The last 600, oldest first.</summary>
    public static IReadOnlyCollection<FrameCost> Frames => Last;

    /// <summary>What textures and buffers take on the graphics card; 0 without a picture. Any thread.</summary>
    public static long GraphicsBytes => Loop.Host.Painter?.Bytes ?? 0;

    /// <summary>Times a section, on any thread: using (Profile.Section("Ropes")). Beyond 256 names nothing is timed.</summary>
    public static ProfileSection Section(string name) =>
        new(Sections.TryGetValue(name, out SectionCost? cost) ? cost : Sections.Count < MostSections ? Sections.GetOrAdd(name, static _ => new()) : null);

    /// <summary>Prints what the last frames and all sections took.</summary>
    [Command("profile.report")]
    public static void Report()
    {
        var text = new StringBuilder($"{"of " + Last.Count + " frames",-24}{"mean ms",10}{"longest",10}\n");
        Line("Work", static f => f.Work);
        foreach (FramePart part in Enum.GetValues<FramePart>())
            Line("  " + part, f => f[part]);
        Line("Draw calls", static f => f.DrawCalls);
        Line("Bytes allocated", static f => f.Bytes);
        text.Append($"\n{"section",-24}{"mean ms",10}{"turns",10}\n");
        foreach ((string name, SectionCost cost) in Sections.OrderByDescending(static s => s.Value.Milliseconds))
            text.Append(CultureInfo.InvariantCulture, $"{name,-24}{cost.Milliseconds / Math.Max(1, cost.Turns),10:0.000}{cost.Turns,10}\n");
        EngineLog.Info(text.ToString());

        void Line(string what, Func<FrameCost, double> value) =>
            text.Append(CultureInfo.InvariantCulture, $"{what,-24}{Last.Select(value).DefaultIfEmpty().Average(),10:0.###}{Last.Select(value).DefaultIfEmpty().Max(),10:0.###}\n");
    }

    [AtStart]
    static void Begin()
    {
        Last.Clear();
        Sections.Clear();
    }

    internal static void BeginFrame()
    {
        _frame = default;
        (_mark, _bytes, _drawCalls) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread(), Loop.Host.Painter?.DrawCalls ?? 0);
    }

    /// <summary>The time since the last call went into this part.</summary>
    internal static void Spent(FramePart part)
    {
        long now = Stopwatch.GetTimestamp();
        _frame[part] += (now - _mark) * 1000f / Stopwatch.Frequency;
        _mark = now;
    }

    internal static void EndFrame()
    {
        _frame.Bytes = GC.GetAllocatedBytesForCurrentThread() - _bytes;
        _frame.DrawCalls = (Loop.Host.Painter?.DrawCalls ?? 0) - _drawCalls;
        if (Last.Count == MostFrames)
            Last.Dequeue();
        Last.Enqueue(_frame);
    }
}
