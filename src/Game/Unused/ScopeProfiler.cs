using System.Diagnostics;
using System.Globalization;

namespace Mirevale.Unused;

/// <summary>Logs how much time and memory a block of code uses, e.g. using (new ScopeProfiler("Skins")).</summary>
public readonly struct ScopeProfiler(string name) : IDisposable
{
    readonly long _startMemory = GC.GetTotalMemory(false);
    readonly long _start = Stopwatch.GetTimestamp();

    public void Dispose()
    {
        double time = Stopwatch.GetElapsedTime(_start).TotalMilliseconds;
        float memory = (GC.GetTotalMemory(false) - _startMemory) / 1024f;
        EngineLog.Info(string.Create(CultureInfo.InvariantCulture, $"{name} took {time:F3} ms {memory:F1} KB"));
    }
}
