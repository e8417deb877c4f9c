namespace Mirevale.Economy.Rewards;

/// <summary>A reward as designers write it down.</summary>
public class SO_Reward : DataAsset
{
    public virtual RewardType RewardType => RewardType.None;

    /// <summary>A new one at each call, which can be claimed again and again.</summary>
    public virtual Reward? GetReward() => null;
}
