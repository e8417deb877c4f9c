namespace Mirevale.Economy.Rewards;

public class SO_RewardProduct : SO_Reward
{
    public string ProductId;

    public override RewardType RewardType => RewardType.Product;

    public override Reward GetReward() => new RewardProduct { ProductId = ProductId };
}
