using Mirevale.Gameplay;

namespace Mirevale.Hud.EndScreens;

public class WinScreenData : IContainerData
{
    public List<Reward> Rewards = [];
    public List<LevelStarType> Stars = [];

    /// <summary>Given the way out. True if something else comes first, and takes it when it is over.</summary>
    public Func<Action, bool>? OnRewardClaimed;
    public GameEndData GameEnd;
}
