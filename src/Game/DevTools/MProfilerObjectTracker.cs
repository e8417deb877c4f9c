namespace Mirevale.DevTools;

/// <summary>Tells what has come into memory since it was made: using (new MProfilerObjectTracker()).</summary>
public sealed class MProfilerObjectTracker : IDisposable
{
    readonly HashSet<object> _initialObjects = [.. MProfiler.Loaded.Select(static entry => entry.Object)];

    public void Dispose()
    {
        LiteLogger.LogError("NEW OBJECTS");
        foreach (MProfiler.ResourceEntry entry in MProfiler.Loaded.Where(entry => !_initialObjects.Contains(entry.Object)))
            LiteLogger.LogError($"{entry}");
    }

    /// <summary>In so many real seconds from now.</summary>
    [Command("memory.new")]
    static async Task Watch(float seconds)
    {
        using (new MProfilerObjectTracker())
            await After.RealSeconds(seconds);
    }
}
