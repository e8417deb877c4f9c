using Mirevale.Economy;
using Mirevale.Economy.Rewards;
using Mirevale.Progression.Statistics;
using Newtonsoft.Json;

namespace Mirevale.Progression.Goals;

/// <summary>A mission or achievement with a reward to claim.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class Goal
{
    [JsonProperty]
    public bool HasClaimedReward;

    [JsonProperty("_wasCompleted")]
    public bool WasCompleted;   // saved so each goal is only announced once

    /// <summary>Counts the progress towards this goal. Null if a mission's slot is empty, or if this version of the game doesn't know the goal.</summary>
    public StatTracker? StatTracker { get; protected set; }

    /// <summary>The reward for the mission, or for the achievement's current tier.</summary>
    public abstract Reward? Reward { get; }

    public abstract Sprite? GetIcon();

    public bool HasCompleted => StatTracker is { Progress: >= 1 };

    public bool CanClaimReward => HasCompleted && !HasClaimedReward;

    /// <param name="position">The position of the claim button on the screen.</param>
    public void ClaimReward(Vector2 position)
    {
        if (CanClaimReward)
            Claim(new() { ScreenPosition = position, InstantUnlock = true });
    }

    protected abstract void Claim(ClaimRewardArgs args);

    /// <summary>Called once, when the player reaches the goal.</summary>
    protected abstract void OnCompleted();

    protected void OnProgressChange()
    {
        bool isNew = HasCompleted && !WasCompleted;
        WasCompleted = HasCompleted;
        if (!isNew || HasClaimedReward)
            return;
        OnCompleted();
        Game.DataController.OnReadyGoalsChanged.Handlers?.Invoke();
    }

    /// <summary>Shows a card on which the player can claim the reward. The card does nothing if they've already claimed it on another screen.</summary>
    internal void ShowCard(StatTrackerDrawerType type)
    {
        Reward? reward = Reward;
        EventManager.instance.TriggerEvent(new GoalReachedEvent(new(StatTracker!)
        {
            Type = type, Icon = GetIcon(), Reward = reward, IsDue = IsDue,
            OnClaimReward = position =>
            {
                if (IsDue())
                    ClaimReward(position);
            },
        }));

        bool IsDue() => CanClaimReward && Reward == reward;
    }

    /// <summary>Grants a reward the caller has just marked as claimed. Both changes go into the same save, so the reward is granted exactly once.</summary>
    internal static void PayOutReward(Reward reward, ClaimRewardArgs args)
    {
        EconomyManager.Inst.ClaimReward(reward, args);
        Game.SaveProgress().Forget();
        Game.DataController.OnReadyGoalsChanged.Handlers?.Invoke();
    }
}
