using Mirevale.Gameplay;

namespace Mirevale.Hud.EndScreens;

public class WinScreenData : IContainerData
{
    public List<Reward> Rewards = [];
    public List<LevelStarType> Stars = [];
    public Action? OnRewardClaimed;
    public GameEndData GameEnd;
}
