namespace Mirevale.Economy.Rewards;

/// <summary>A reward defined in a content file.</summary>
public class SO_Reward : DataAsset
{
    public virtual RewardType RewardType => RewardType.None;

    /// <summary>Returns a new reward on each call, so players can claim the same asset repeatedly.</summary>
    public virtual Reward? GetReward() => null;
}
