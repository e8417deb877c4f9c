namespace Mirevale.Hud.EndScreens;

/// <summary>Progress towards the next minigame, in levels won.</summary>
public class MinigameMilestoneDrawerData
{
    public int OldCount;
    public int CurrentCount;
    public int GoalCount;
}
