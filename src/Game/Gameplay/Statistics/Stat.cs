using Newtonsoft.Json;

namespace Korvo.Stats;

/// <summary>A counter. Those with the same id count the same thing.</summary>
public abstract class Stat : IEquatable<Stat>
{
    [JsonIgnore]
    public abstract string Id { get; }

    /// <summary>A new one with the sum; null if they count different things.</summary>
    public virtual Stat? Add(Stat stat) => null;

    /// <summary>A new one with the difference; null if they count different things.</summary>
    public virtual Stat? Subtract(Stat stat) => null;

    public virtual void Clear()
    {
    }

    /// <summary>For labels.</summary>
    public virtual string ValueToString() => "";

    /// <summary>1 when the goal is reached.</summary>
    public virtual float ProgressTowards(Stat goal) => 0;

    public abstract Stat Clone();

    public bool Equals(Stat? other) => other?.Id == Id;

    public override bool Equals(object? obj) => Equals(obj as Stat);

    public override int GetHashCode() => Id.GetHashCode();
}
