using Newtonsoft.Json;

namespace Korvo.Stats;

/// <summary>A counter. Those with the same id count the same thing.</summary>
public abstract class Stat : IEquatable<Stat>
{
    [JsonIgnore]
    public abstract string Id { get; }

    public bool Equals(Stat? other) => other?.Id == Id;

    public override bool Equals(object? obj) => Equals(obj as Stat);

    public override int GetHashCode() => Id.GetHashCode();
}
