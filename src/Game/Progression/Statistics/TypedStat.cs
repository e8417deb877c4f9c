namespace Korvo.Stats;

/// <summary>Counts the kinds of one thing apart.</summary>
public class TypedStat<T> : BasicStat where T : struct, Enum
{
    public T SubType;

    public TypedStat()
    {
    }

    public TypedStat(EStat type, T subType, int value) : base(type, value) => SubType = subType;

    protected override string MakeId() => $"{Type}_{SubType}";
}
