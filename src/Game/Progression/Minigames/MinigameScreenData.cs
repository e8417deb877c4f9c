using Mirevale.Progression.Levels;

namespace Mirevale.Progression.Minigames;

public class MinigameScreenData : IContainerData
{
    public List<LevelInfo> Minigames = [];
    public int ExplicitMinigameIndex = -1;   // -1 for a random minigame
    public bool CanSkip;
    public Action? OnSkip;
}
