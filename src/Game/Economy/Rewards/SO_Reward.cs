namespace Mirevale.Economy.Rewards;

/// <summary>A reward defined in a content file.</summary>
public class SO_Reward : DataAsset
{
    public virtual RewardType RewardType => RewardType.None;

    /// <summary>Creates a new reward on each call, so it can be claimed repeatedly.</summary>
    public virtual Reward? GetReward() => null;
}
