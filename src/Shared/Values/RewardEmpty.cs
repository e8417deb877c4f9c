namespace Tolvar.Shared;

public class RewardEmpty() : Reward(RewardType.Empty)
{
    public override string ToString() => nameof(RewardEmpty);
}
