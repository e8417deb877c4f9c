using System.Diagnostics;

namespace Engine;

/// <summary>The time until it is disposed, which is added to a section's.</summary>
public readonly struct ProfileSection : IDisposable
{
    readonly SectionCost? _cost;
    readonly long _start;

    internal ProfileSection(SectionCost? cost) => (_cost, _start) = (cost, Stopwatch.GetTimestamp());

    public void Dispose() => _cost?.Add(Stopwatch.GetTimestamp() - _start);
}
