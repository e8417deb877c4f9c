namespace Mirevale.Progression.Minigames;

[NotBuilt]
public class MinigameManager : Component
{
    /// <summary>Counts a won level, and shows how many are left until the next minigame. Without minigames there is nothing to count towards.</summary>
    public void DrawMilestone(MinigameMilestoneDrawer drawer) => drawer.Object.Active = false;

    /// <summary>False if none is due.</summary>
    public bool TryShowMinigameScreen() => false;
}
