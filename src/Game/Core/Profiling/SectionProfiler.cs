using System.Diagnostics;
using System.Globalization;

namespace Mirevale.Core.Profiling;

/// <summary>Measures the time and memory used by sections of code. Only works on the main thread.</summary>
public static class SectionProfiler
{
    const int MaxEntries = 256;
    const string RowFormat = "{0,-40}\t{1,10:F2}\t{2,10:F2}";

    static readonly Dictionary<string, Section> Sections = [];
    static readonly List<SectionEntry> Entries = new(MaxEntries);

    record struct Section(long StartTicks, long StartMemBytes);

    record struct SectionEntry(string Name, double TimeMS, double MemKB);

    public static void Begin(string name)
    {
        if (!Sections.TryAdd(name, new Section(Stopwatch.GetTimestamp(), GC.GetTotalMemory(false))))
            EngineLog.Error($"[SectionProfiler] Already started section '{name}'!");
    }

    /// <summary>Ends a section. Only the first 256 results are kept.</summary>
    public static void End(string name)
    {
        if (!Sections.Remove(name, out Section section))
            EngineLog.Error($"[SectionProfiler] Section '{name}' is not found!");
        else if (Entries.Count < MaxEntries)
            Entries.Add(new SectionEntry(name, Stopwatch.GetElapsedTime(section.StartTicks).TotalMilliseconds, (GC.GetTotalMemory(false) - section.StartMemBytes) / 1024.0));
    }

    public static void Log()
    {
        LiteLogger.LogError("=== SectionProfiler ===");
        PrintRow("Event", "Delta ms", "Delta KB");
        foreach (SectionEntry entry in Entries)
            PrintRow(entry.Name, entry.TimeMS, entry.MemKB);
        LiteLogger.LogError("====================");
    }

    [AtStart]
    static void ResetStatics()
    {
        Sections.Clear();
        Entries.Clear();
    }

    static void PrintRow(params object[] columns) => LiteLogger.LogError(string.Format(CultureInfo.InvariantCulture, RowFormat, columns));
}
