namespace Mirevale.Economy.Rewards;

/// <summary>A reward that consists of several others.</summary>
public class SO_CompositeReward : SO_Reward
{
    public List<SO_Reward> Rewards = [];

    public override Reward GetReward() => new RewardComposite { Rewards = [.. Rewards.Select(static reward => reward.GetReward()).OfType<Reward>()] };
}
