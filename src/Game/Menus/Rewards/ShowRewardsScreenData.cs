namespace Mirevale.Menus.Rewards;

public class ShowRewardsScreenData : IContainerData
{
    public IReadOnlyList<Reward> Rewards = [];
}
