using Mirevale.Gameplay;

namespace Mirevale.Hud.EndScreens;

public class WinScreenData : IContainerData
{
    public List<Reward> Rewards = [];
    public List<LevelStarType> Stars = [];

    /// <summary>Receives the action that leaves the screen. Returns true if something else comes first, and runs the action afterwards.</summary>
    public Func<Action, bool>? OnRewardClaimed;
    public GameEndData GameEnd;
}
