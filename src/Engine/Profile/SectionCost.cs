using System.Diagnostics;

namespace Engine;

/// <summary>The total cost of a section on all threads.</summary>
sealed class SectionCost
{
    long _ticks, _calls;

    public long Calls => Interlocked.Read(ref _calls);
    public double Milliseconds => Interlocked.Read(ref _ticks) * 1000.0 / Stopwatch.Frequency;

    public void Add(long ticks)
    {
        Interlocked.Add(ref _ticks, ticks);
        Interlocked.Increment(ref _calls);
    }
}
