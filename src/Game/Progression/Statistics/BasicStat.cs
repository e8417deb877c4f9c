namespace Korvo.Stats;

public class BasicStat : Stat
{
    readonly EngineLogger _log = new("BasicStat");

    public EStat Type;
    public int Value;

    public BasicStat()
    {
    }

    public BasicStat(EStat type, int value) => (Type, Value) = (type, value);

    public override Stat? Add(Stat stat) => CheckSameStat(stat, "add") ? CloneWithNewValue(Value + ((BasicStat)stat).Value) : null;

    public override Stat? Subtract(Stat stat) => CheckSameStat(stat, "substract") ? CloneWithNewValue(Value - ((BasicStat)stat).Value) : null;

    public override void Increase(Stat increment) => Value += ((BasicStat)increment).Value;

    public override void Clear() => Value = 0;

    public override string ValueToString() => $"<size=115%>{MFormat.Amount(Value)}</size>";

    public override float ProgressTowards(Stat goal, Stat? start = null) =>
        Equals(goal) ? (float)(Value - ((start as BasicStat)?.Value ?? 0)) / ((BasicStat)goal).Value : -1;

    public override Stat Clone() => CloneWithNewValue(Value);

    public BasicStat CloneWithNewValue(int value)
    {
        var clone = (BasicStat)MemberwiseClone();
        clone.Value = value;
        return clone;
    }

    protected override string MakeId() => $"{Type}";

    bool CheckSameStat(Stat other, string operation)
    {
        if (Equals(other))
            return true;
        _log.Error($"Trying to {operation} {other.Id} {(operation == "add" ? "to" : "from")} {Id}!");
        return false;
    }
}
