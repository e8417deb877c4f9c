using Korvo.Stats;
using Mirevale.Data.AssetRefs;
using Mirevale.Economy.Rewards;
using Mirevale.Progression.Statistics;
using Newtonsoft.Json;

namespace Mirevale.Progression.Goals;

/// <summary>A long-term goal with several tiers. Claiming a tier's reward starts the next tier.</summary>
[JsonObject(MemberSerialization.OptIn)]
public class Achievement : Goal
{
    [JsonProperty]
    public string? Id;   // the ID of the statistic this achievement counts

    [JsonProperty]
    public int Tier;   // the current tier; stays at the last one after its reward has been claimed

    AchievementInfo? _achievementInfo;

    public bool HasCompletedLastTier => HasCompleted && IsLastTier;

    /// <summary>The number of completed tiers.</summary>
    public int CompletionCount => HasCompleted ? Tier + 1 : Tier;

    public override Reward? Reward => _achievementInfo?.Tiers[Tier].Reward;

    /// <summary>Returns the medal for the last tier whose reward the player has claimed. The final tier's medal appears as soon as that tier is complete.</summary>
    public override Sprite? GetIcon() => MAssets.GetSprite($"UI/achievement_tier_{(HasCompletedLastTier ? Tier + 1 : Tier)}");

    bool IsLastTier => _achievementInfo != null && Tier == _achievementInfo.Tiers.Count - 1;

    public void Init(AchievementInfo info)
    {
        _achievementInfo = info;
        AdjustTier(info.Tiers.Count - 1);
        Stat goal = info.Tiers[Tier].Stat, zero = goal.Clone();
        zero.Clear();
        StatTracker = new();
        StatTracker.SetSnapshot(zero);
        StatTracker.Init(goal);
        StatTracker.OnProgressChange += OnProgressChange;
    }

    public bool IsOfAchievementInfo(AchievementInfo info) => Id == info.Id;

    protected override void Claim(ClaimRewardArgs args)
    {
        Game.Analytics.LogEventFromParameters("Achievement_Reward_Claim", new("Achievement_Id_Dim", Id), new("Achievement_Tier_Dim", $"{Tier}"));
        Reward reward = Reward!;
        HasClaimedReward = IsLastTier;
        if (!IsLastTier)
            StatTracker!.SetGoal(_achievementInfo!.Tiers[++Tier].Stat);
        PayOutReward(reward, args);
    }

    protected override void OnCompleted() => AchievementManager.Instance.OnAchievementProgress(this);

    /// <summary>Adjusts the saved tier if an update has added or removed tiers.</summary>
    void AdjustTier(int lastTier)
    {
        if (Tier > lastTier)
            (Tier, HasClaimedReward) = (lastTier, true);
        else if (HasClaimedReward && Tier < lastTier)
            (Tier, HasClaimedReward) = (Tier + 1, false);
        Tier = Math.Max(0, Tier);
    }
}
