namespace Mirevale.Economy;

public abstract class RewardDrawer : Component
{
    /// <summary>The kind of reward that it draws.</summary>
    public abstract Type GetRewardType { get; }
}
