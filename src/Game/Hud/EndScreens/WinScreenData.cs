using Mirevale.Gameplay;

namespace Mirevale.Hud.EndScreens;

public class WinScreenData : IContainerData
{
    public List<Reward> Rewards = [];
    public List<LevelStarType> Stars = [];

    /// <summary>Called with an action that leaves the screen. Returns true if something else comes first, and then runs the action later.</summary>
    public Func<Action, bool>? OnRewardClaimed;
    public GameEndData GameEnd;
}
