namespace Mirevale.Economy.Rewards;

public class SO_RewardCurrency : SO_Reward
{
    public CurrencyType CurrencyType;
    public int Amount;
    public int Tier = -1;   // selects the icon; -1 is the smallest

    public override RewardType RewardType => RewardType.Currency;

    public override Reward GetReward() => new RewardCurrency { CurrencyType = CurrencyType, Amount = Amount, Tier = Tier };
}
