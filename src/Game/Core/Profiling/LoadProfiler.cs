using System.Diagnostics;
using System.Globalization;

namespace Mirevale.Core.Profiling;

/// <summary>Times the steps of starting the game or loading a scene. Can be used from any thread.</summary>
public static class LoadProfiler
{
    const int MaxEvents = 128;
    const string RowFormat = "{0,-40}\t{1,10:F2}\t{2,10:F2}\t{3,10:F2}\t{4,10:F2}\t{5,15:F2}";

    static readonly EventEntry[] Events = new EventEntry[MaxEvents];
    static readonly Stopwatch Watch = Stopwatch.StartNew();
    static int _eventCount;

    record struct EventEntry(string Name, double TotalMs, double MemoryKB, double GraphicsKB);

    public static void Clear()
    {
        Interlocked.Exchange(ref _eventCount, 0);
        Watch.Restart();
    }

    /// <summary>Records the time and memory use at this point. Only the first 128 marks are kept.</summary>
    public static void Mark(string name, bool getMemory = true)
    {
        int slot = Interlocked.Increment(ref _eventCount) - 1;
        if (slot >= MaxEvents)
            return;
        double time = Watch.Elapsed.TotalMilliseconds;
        (long memory, long graphics) = getMemory ? (GC.GetTotalMemory(false), Profiler.GraphicsBytes) : default;
        Events[slot] = new EventEntry(name, time, memory / 1024.0, graphics / 1024.0);
    }

    public static void PrintTimeline()
    {
        LiteLogger.LogError("=== LoadProfiler ===");
        PrintRow("Event", "Delta ms", "Total ms", "Delta KB", "Total MB", "TotalGPU MB");
        EventEntry previous = default;
        foreach (EventEntry entry in Events.Take(_eventCount))
        {
            PrintRow(entry.Name, entry.TotalMs - previous.TotalMs, entry.TotalMs, entry.MemoryKB - previous.MemoryKB, entry.MemoryKB / 1024, entry.GraphicsKB / 1024);
            previous = entry;
        }
        LiteLogger.LogError("====================");
    }

    static void PrintRow(params object[] columns) => LiteLogger.LogError(string.Format(CultureInfo.InvariantCulture, RowFormat, columns));
}
