using Newtonsoft.Json;

namespace Korvo.Stats;

/// <summary>A counter. Those with the same id count the same thing.</summary>
public abstract class Stat : IEquatable<Stat>
{
    /// <summary>Compared with every counted hit, so it is put together only once: what a counter counts never changes.</summary>
    [JsonIgnore]
    public string Id => field ??= MakeId();

    /// <summary>A new one with the sum; null if they count different things.</summary>
    public virtual Stat? Add(Stat stat) => null;

    /// <summary>A new one with the difference; null if they count different things.</summary>
    public virtual Stat? Subtract(Stat stat) => null;

    /// <summary>Adds to this one.</summary>
    public virtual void Increase(Stat by)
    {
    }

    public virtual void Clear()
    {
    }

    /// <summary>For labels.</summary>
    public virtual string ValueToString() => "";

    /// <summary>1 when the goal is reached.</summary>
    /// <param name="start">Where the counting began; at 0 if it isn't given.</param>
    public virtual float ProgressTowards(Stat goal, Stat? start = null) => 0;

    public abstract Stat Clone();

    public bool Equals(Stat? other) => other?.Id == Id;

    public override bool Equals(object? obj) => Equals(obj as Stat);

    public override int GetHashCode() => Id.GetHashCode();

    protected abstract string MakeId();
}
