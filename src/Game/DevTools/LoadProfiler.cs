using System.Diagnostics;
using System.Globalization;

namespace Mirevale.DevTools;

/// <summary>A timeline of named marks, taken from any thread while the game starts and while scenes load.</summary>
public static class LoadProfiler
{
    const int MaxEvents = 128;
    const string Row = "{0,-40}\t{1,10:F2}\t{2,10:F2}\t{3,10:F2}\t{4,10:F2}";

    static readonly EventEntry[] Events = new EventEntry[MaxEvents];
    static readonly Stopwatch Watch = Stopwatch.StartNew();
    static int _eventCount;

    record struct EventEntry(string Name, double TotalMs, double MemoryKB);

    public static void Clear()
    {
        Interlocked.Exchange(ref _eventCount, 0);
        Watch.Restart();
    }

    /// <summary>Marks after the 128th are dropped.</summary>
    public static void Mark(string name, bool getMemory = true)
    {
        int slot = Interlocked.Increment(ref _eventCount) - 1;
        if (slot < MaxEvents)
            Events[slot] = new EventEntry(name, Watch.Elapsed.TotalMilliseconds, getMemory ? GC.GetTotalMemory(false) / 1024.0 : 0);
    }

    public static void PrintTimeline()
    {
        EngineLog.Info("=== LoadProfiler ===");
        Print("Event", "Delta ms", "Total ms", "Delta KB", "Total MB");
        EventEntry previous = default;
        foreach (EventEntry entry in Events.Take(_eventCount))
        {
            Print(entry.Name, entry.TotalMs - previous.TotalMs, entry.TotalMs, entry.MemoryKB - previous.MemoryKB, entry.MemoryKB / 1024);
            previous = entry;
        }
        EngineLog.Info("====================");
    }

    static void Print(params object[] columns) => EngineLog.Info(string.Format(CultureInfo.InvariantCulture, Row, columns));
}
