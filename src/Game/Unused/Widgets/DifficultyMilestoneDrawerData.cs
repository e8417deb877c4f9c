using Mirevale.Progression.Levels;

namespace Mirevale.Unused.Widgets;

/// <summary>How many levels of a difficulty are won, and what for.</summary>
public class DifficultyMilestoneDrawerData
{
    public SO_LevelDifficulty DifficultyInfo;
    public int CurrentLevelCount;
    public int GoalLevelCount;
    public bool FillInstant;
    public bool HasClaimedReward;

    /// <summary>Keeps in mind that it was claimed.</summary>
    public Action? OnClaimReward;
}
