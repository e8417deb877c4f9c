namespace Mirevale.DevTools;

/// <summary>Lists everything that was loaded during the tracker's lifetime. Usage: using (new MProfilerObjectTracker()).</summary>
public sealed class MProfilerObjectTracker : IDisposable
{
    readonly HashSet<object> _initialObjects = [.. MProfiler.Entries.Select(static entry => entry.Object)];

    public void Dispose()
    {
        LiteLogger.LogError("NEW OBJECTS");
        foreach (MProfiler.ResourceEntry entry in MProfiler.Entries.Where(entry => !_initialObjects.Contains(entry.Object)))
            LiteLogger.LogError($"{entry}");
    }

    /// <summary>Lists everything that is loaded over the next few seconds (real time).</summary>
    [Command("memory.new")]
    static async Task LogNewObjects(float seconds)
    {
        using (new MProfilerObjectTracker())
            await After.RealSeconds(seconds);
    }
}
