using Newtonsoft.Json;

namespace Korvo.Stats;

/// <summary>A statistic, e.g. the number of enemies killed. Instances with the same ID count the same thing.</summary>
public abstract class Stat : IEquatable<Stat>
{
    /// <summary>Identifies what is being counted. Cached because it's compared for every hit.</summary>
    [JsonIgnore]
    public string Id => field ??= MakeId();

    /// <summary>Returns the sum as a new instance, or null if the two count different things.</summary>
    public virtual Stat? Add(Stat stat) => null;

    /// <summary>Returns the difference as a new instance, or null if the two count different things.</summary>
    public virtual Stat? Subtract(Stat stat) => null;

    /// <summary>Adds a value to this instance. Unlike <see cref="Add"/>, this doesn't create a new instance.</summary>
    public virtual void Increase(Stat increment)
    {
    }

    public virtual void Clear()
    {
    }

    /// <summary>Formats the value for labels.</summary>
    public virtual string ValueToString() => "";

    /// <summary>Returns the progress towards a goal: 0 at the start, and 1 or more once it's reached. Returns -1 if the goal counts a different statistic.</summary>
    /// <param name="start">The value to start counting from, or null for 0.</param>
    public virtual float ProgressTowards(Stat goal, Stat? start = null) => 0;

    public abstract Stat Clone();

    public bool Equals(Stat? other) => other?.Id == Id;

    public override bool Equals(object? obj) => Equals(obj as Stat);

    public override int GetHashCode() => Id.GetHashCode();

    protected abstract string MakeId();
}
