namespace Mirevale.Progression;

[NotBuilt]
public class MinigameManager : Component;
