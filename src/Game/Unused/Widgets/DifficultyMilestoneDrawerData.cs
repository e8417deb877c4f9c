using Mirevale.Progression.Levels;

namespace Mirevale.Unused.Widgets;

/// <summary>The player's progress in the levels of a difficulty.</summary>
public class DifficultyMilestoneDrawerData
{
    public SO_LevelDifficulty DifficultyInfo;
    public int CurrentLevelCount;
    public int GoalLevelCount;
    public bool FillInstant;
    public bool HasClaimedReward;
    public Action? OnClaimReward;   // called when the player claims the reward; has to save that they did
}
