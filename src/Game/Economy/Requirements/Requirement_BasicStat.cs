using Korvo.Stats;
using Mirevale.Progression.Statistics;

namespace Mirevale.Economy.Requirements;

/// <summary>Compares one of the player's statistics with a fixed value.</summary>
public class Requirement_BasicStat : Requirement
{
    public EStat Stat;
    public int Value;
    public CompareOperation Operation;

    /// <summary>The localisation key of the message shown if the requirement isn't met. {MY} stands for the current value, {TARGET} for the required one.</summary>
    public string? LocalizationKey;
    public Sprite? IconIfFailed;

    /// <summary>Identifies the statistic to look up. Its own value is ignored.</summary>
    protected virtual BasicStat Counter => new(Stat, 0);

    public override RequirementCheckResult Check()
    {
        int current = StatManager.Instance.GetStat(Counter).Value;
        var result = new RequirementCheckResult { Success = MUtils.Operation(current, Value, Operation) };
        if (Operation is CompareOperation.Greater or CompareOperation.EqualOrGreater)
            result.Progress = (float)current / Value;
        if (!result.Success)
            (result.Message, result.MessageImage) = (LocalizationKey == null ? "" : FormatMessage(LocalizationKey, current), IconIfFailed);
        return result;
    }

    string FormatMessage(string key, int current) => MFormat.FormatWith(Game.Localization.Get(key).FixNewLine(), new Dictionary<string, string>
    {
        ["MY"] = MFormat.Amount(current),
        ["TARGET"] = MFormat.Amount(Value),
    });
}
