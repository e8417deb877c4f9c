namespace Mirevale.Progression.Minigames;

/// <summary>The bar of the win screen that fills until the next minigame.</summary>
[NotBuilt]
public class MinigameMilestoneDrawer : Component;
