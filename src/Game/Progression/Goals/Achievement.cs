using Korvo.Stats;
using Mirevale.Data.AssetRefs;
using Mirevale.Economy.Rewards;
using Mirevale.Progression.Statistics;
using Newtonsoft.Json;

namespace Mirevale.Progression.Goals;

/// <summary>A goal in tiers, over the whole life of a save. Claiming one leads to the next.</summary>
[JsonObject(MemberSerialization.OptIn)]
public class Achievement : Goal
{
    /// <summary>That of the counter it is about.</summary>
    [JsonProperty]
    public string? Id;

    /// <summary>The one that the player is at. The last one stays, claimed.</summary>
    [JsonProperty]
    public int Tier;

    AchievementInfo? _achievementInfo;

    public bool HasCompletedLastTier => HasCompleted && IsLastTier;

    /// <summary>Of tiers.</summary>
    public int CompletionCount => HasCompleted ? Tier + 1 : Tier;

    public override Reward? Reward => _achievementInfo?.Tiers[Tier].Reward;

    /// <summary>Of the tiers that he has behind him.</summary>
    public override Sprite? GetIcon() => MAssets.GetSprite($"UI/achievement_tier_{(HasCompletedLastTier ? Tier + 1 : Tier)}");

    bool IsLastTier => _achievementInfo != null && Tier == _achievementInfo.Tiers.Count - 1;

    public void Init(AchievementInfo info)
    {
        _achievementInfo = info;
        FitTier(info.Tiers.Count - 1);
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
        Pay(reward, args);
    }

    protected override void OnCompleted() => AchievementManager.Instance.OnAchievementProgress(this);

    /// <summary>Since the save, the game may have lost tiers, or got more.</summary>
    void FitTier(int last)
    {
        if (Tier > last)
            (Tier, HasClaimedReward) = (last, true);
        else if (HasClaimedReward && Tier < last)
            (Tier, HasClaimedReward) = (Tier + 1, false);
        Tier = Math.Max(0, Tier);
    }
}
