using Mirevale.Economy;
using Mirevale.Economy.Rewards;
using Mirevale.Gameplay.Statistics;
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

    public bool HasCompleted => StatTracker is { Progress: >= 1 };

    /// <summary>Its reward waits for the player.</summary>
    public bool CanClaimReward => HasCompleted && !HasClaimedReward;

    /// <summary>Tells the player that his reward waits.</summary>
    protected abstract void Announce();

    protected void OnProgressChange()
    {
        bool isNew = HasCompleted && !WasCompleted;
        WasCompleted = HasCompleted;
        if (isNew && !HasClaimedReward)
            Announce();
    }

    /// <summary>What was claimed and what it paid go into one save: whatever happens in this moment, it is paid once.</summary>
    internal static void Pay(Reward reward, ClaimRewardArgs args)
    {
        EconomyManager.Inst.ClaimReward(reward, args);
        Game.DataManager.Save(Game.DataController, null).Forget();
    }
}
