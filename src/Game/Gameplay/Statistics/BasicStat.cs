namespace Korvo.Stats;

public class BasicStat : Stat
{
    public EStat Type;
    public int Value;

    public BasicStat()
    {
    }

    public BasicStat(EStat type, int value) => (Type, Value) = (type, value);

    public override string Id => $"{Type}";
}
