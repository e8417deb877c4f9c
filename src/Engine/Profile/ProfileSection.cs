using System.Diagnostics;

namespace Engine;

/// <summary>Measures the time until it is disposed and adds it to its section.</summary>
public readonly struct ProfileSection : IDisposable
{
    readonly SectionCost? _cost;
    readonly long _start;

    internal ProfileSection(SectionCost? cost) => (_cost, _start) = (cost, Stopwatch.GetTimestamp());

    public void Dispose() => _cost?.Add(Stopwatch.GetTimestamp() - _start);
}
