using System.Diagnostics;

namespace Engine;

/// <summary>What a section took in all its turns, on all threads.</summary>
sealed class SectionCost
{
    long _ticks, _turns;

    public long Turns => Interlocked.Read(ref _turns);
    public double Milliseconds => Interlocked.Read(ref _ticks) * 1000.0 / Stopwatch.Frequency;

    public void Add(long ticks)
    {
        Interlocked.Add(ref _ticks, ticks);
        Interlocked.Increment(ref _turns);
    }
}
