using Korvo.Stats;

namespace Mirevale.Economy.Requirements;

/// <summary>A counter of one kind of thing has reached a value.</summary>
public abstract class Requirement_TypedStat<T> : Requirement_BasicStat where T : struct, Enum
{
    public T TypedStat;

    protected override BasicStat Counter => new TypedStat<T>(Stat, TypedStat, 0);
}
