namespace Mirevale.Economy.Rewards;

public abstract class RewardDrawer<T> : RewardDrawer where T : Reward
{
    public override Type GetRewardType => typeof(T);

    public override void InitBase(Reward reward) => Init((T)reward);

    protected abstract void Init(T reward);
}
