using Mirevale.Progression.Levels;

namespace Mirevale.Economy.Requirements;

/// <summary>Requires a total number of stars across all levels.</summary>
public class Requirement_Stars : Requirement
{
    public int TargetStars;

    public override RequirementCheckResult Check()
    {
        int total = LevelManager.Inst.TotalStars;
        var result = new RequirementCheckResult { Success = total >= TargetStars, Progress = (float)total / TargetStars };
        if (!result.Success)
            result.Message = $"{total}/{TargetStars} {MFormat.TextIconStr(TextIcon.Star)}";
        return result;
    }
}
