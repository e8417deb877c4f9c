using Mirevale.Progression.Levels;

namespace Mirevale.Economy.Requirements;

public class Requirement_CompleteLevel : Requirement
{
    public string LevelId;
    public string LocalizationKey;

    public override RequirementCheckResult Check() => LevelManager.Inst.GetLevelData(LevelId).Wins > 0
        ? new() { Success = true }
        : new() { Message = MFormat.Localize(LocalizationKey) };
}
