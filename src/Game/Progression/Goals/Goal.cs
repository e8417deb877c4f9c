using Mirevale.Economy;
using Mirevale.Economy.Rewards;
using Mirevale.Progression.Statistics;
using Newtonsoft.Json;

namespace Mirevale.Progression.Goals;

/// <summary>Something to reach, for which the player fetches a reward.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class Goal
{
    [JsonProperty]
    public bool HasClaimedReward;

    /// <summary>As last seen, so that it is announced once.</summary>
    [JsonProperty("_wasCompleted")]
    public bool WasCompleted;

    /// <summary>Null for one that the game no longer knows, or that isn't drawn yet.</summary>
    public StatTracker? StatTracker { get; protected set; }

    /// <summary>For what it asks now.</summary>
    public abstract Reward? Reward { get; }

    public abstract Sprite? GetIcon();

    public bool HasCompleted => StatTracker is { Progress: >= 1 };

    public bool CanClaimReward => HasCompleted && !HasClaimedReward;

    /// <param name="position">Of the button on the screen.</param>
    public void ClaimReward(Vector2 position)
    {
        if (CanClaimReward)
            Claim(new() { ScreenPosition = position, InstantUnlock = true });
    }

    protected abstract void Claim(ClaimRewardArgs args);

    /// <summary>Once.</summary>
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

    /// <summary>Its card pays only what it shows: by then the player may have claimed that elsewhere, and be at the next.</summary>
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

    /// <summary>What was claimed and what it pays go into one save: whatever happens in this moment, it is paid once.</summary>
    internal static void Pay(Reward reward, ClaimRewardArgs args)
    {
        EconomyManager.Inst.ClaimReward(reward, args);
        Game.SaveProgress().Forget();
        Game.DataController.OnReadyGoalsChanged.Handlers?.Invoke();
    }
}
