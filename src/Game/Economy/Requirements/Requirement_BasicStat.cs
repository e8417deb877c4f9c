using Korvo.Stats;
using Mirevale.Progression.Statistics;

namespace Mirevale.Economy.Requirements;

/// <summary>A counter has reached a value.</summary>
public class Requirement_BasicStat : Requirement
{
    public EStat Stat;
    public int Value;
    public CompareOperation Operation;

    /// <summary>The text names the counter's value {MY} and the one to reach {TARGET}. None where nobody is told what is missing.</summary>
    public string? LocalizationKey;
    public Sprite? IconIfFailed;

    /// <summary>Which one it is about.</summary>
    protected virtual BasicStat Counter => new(Stat, 0);

    public override RequirementCheckResult Check()
    {
        int current = StatManager.Instance.GetStat(Counter).Value;
        var result = new RequirementCheckResult { Success = MUtils.Operation(current, Value, Operation) };
        if (Operation is CompareOperation.Greater or CompareOperation.EqualOrGreater)
            result.Progress = (float)current / Value;
        if (!result.Success)
            (result.Message, result.MessageImage) = (LocalizationKey == null ? "" : Explain(LocalizationKey, current), IconIfFailed);
        return result;
    }

    string Explain(string key, int current) => MFormat.FormatWith(Game.Localization.Get(key).FixNewLine(), new Dictionary<string, string>
    {
        ["MY"] = MFormat.Amount(current),
        ["TARGET"] = MFormat.Amount(Value),
    });
}
