namespace Mirevale.Economy.Store;

public class OrbelleGiftStep
{
    public Reward Reward = new RewardEmpty();
}
