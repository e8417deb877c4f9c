using Mirevale.Gameplay;

namespace Mirevale.Hud.EndScreens;

public class WinScreenData : IContainerData
{
    public List<Reward> Rewards = [];
    public List<LevelStarType> Stars = [];

    /// <summary>Receives the action that leaves the screen. If something else comes first, e.g. a minigame, returns true and runs the action afterwards.</summary>
    public Func<Action, bool>? OnRewardClaimed;
    public GameEndData GameEnd;
}
