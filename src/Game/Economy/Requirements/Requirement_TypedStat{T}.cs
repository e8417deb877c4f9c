using Korvo.Stats;

namespace Mirevale.Economy.Requirements;

/// <summary>Checks a statistic that is counted separately for each <typeparamref name="T"/>, e.g. each type of trick.</summary>
public abstract class Requirement_TypedStat<T> : Requirement_BasicStat where T : struct, Enum
{
    public T TypedStat;

    protected override BasicStat Counter => new TypedStat<T>(Stat, TypedStat, 0);
}
