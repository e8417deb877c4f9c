using Mirevale.Progression.Levels;

namespace Mirevale.Progression.Minigames;

public class MinigameScreenData : IContainerData
{
    public List<LevelInfo> Minigames = [];

    /// <summary>The one to play; any if it is -1.</summary>
    public int ExplicitMinigameIndex = -1;

    public bool CanSkip;

    /// <summary>Leads on whoever doesn't play.</summary>
    public Action? OnSkip;
}
