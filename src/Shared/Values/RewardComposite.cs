namespace Tolvar.Shared;

/// <summary>Several rewards granted together.</summary>
public class RewardComposite() : Reward(RewardType.Composite)
{
    public List<Reward> Rewards = [];

    public override string ToString() => nameof(RewardComposite);
}
