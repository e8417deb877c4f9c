namespace Mirevale.Hud.EndScreens;

/// <summary>In won levels.</summary>
public class MinigameMilestoneDrawerData
{
    public int OldCount;
    public int CurrentCount;
    public int GoalCount;
}
