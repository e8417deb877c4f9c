namespace Mirevale.Economy.Rewards;

public class SO_RewardCurrency : SO_Reward
{
    public CurrencyType CurrencyType;
    public int Amount;

    /// <summary>Which icon shows it; the smallest if none is chosen.</summary>
    public int Tier = -1;

    public override RewardType RewardType => RewardType.Currency;

    public override Reward GetReward() => new RewardCurrency { CurrencyType = CurrencyType, Amount = Amount, Tier = Tier };
}
