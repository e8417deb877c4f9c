namespace Korvo.Stats;

/// <summary>Counts each <typeparamref name="T"/> separately, e.g. each type of trick.</summary>
public class TypedStat<T> : BasicStat where T : struct, Enum
{
    public T SubType;

    public TypedStat()
    {
    }

    public TypedStat(EStat type, T subType, int value) : base(type, value) => SubType = subType;

    protected override string MakeId() => $"{Type}_{SubType}";
}
