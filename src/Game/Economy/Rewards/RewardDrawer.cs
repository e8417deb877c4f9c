namespace Mirevale.Economy.Rewards;

/// <summary>Shows one reward of its kind.</summary>
public abstract class RewardDrawer : Component
{
    public UiRect Root;

    /// <summary>The kind of reward that it draws.</summary>
    public abstract Type GetRewardType { get; }

    public virtual void InitBase(Reward reward)
    {
    }

    /// <summary>Fills what it stands in.</summary>
    public virtual void StretchToRect() => Root.OffsetLow = Root.OffsetHigh = Vector2.Zero;
}
