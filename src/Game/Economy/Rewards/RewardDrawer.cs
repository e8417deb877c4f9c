namespace Mirevale.Economy.Rewards;

/// <summary>Displays a reward. Each type of reward has its own drawer.</summary>
public abstract class RewardDrawer : Component
{
    public UiRect Root;

    public abstract Type GetRewardType { get; }

    public virtual void InitBase(Reward reward)
    {
    }

    /// <summary>Makes the drawer fill its parent.</summary>
    public virtual void StretchToRect() => Root.OffsetLow = Root.OffsetHigh = Vector2.Zero;
}
