using Korvo.Stats;
using Mirevale.Data;
using Mirevale.Economy.Requirements;

namespace Mirevale.Progression.Goals;

/// <summary>Checks that every mission and achievement has a text, an icon and a reward, and isn't complete from the start.</summary>
static class GoalValidator
{
    public static IEnumerable<string> Validate()
    {
        var configs = new RemoteConfigFromResources("RemoteConfigs", JsonUtils.Serializer);
        return Validate(configs.Get<MissionsRemoteConfig>()).Concat(configs.Get<AchievementsRemoteConfig>().AchievementInfos.SelectMany(Validate));
    }

    public static IEnumerable<string> Validate(MissionsRemoteConfig config) =>
    [
        .. config.MissionInfos.SelectMany(Validate),
        .. config.MissionInfos.CountBy(static mission => mission.Id).Where(static id => id.Value > 1).Select(static id => $"Several missions count '{id.Key}', so saves can't tell them apart."),
        .. config.SpecialRewards.Count == 0 ? ["Missions have no special reward."] : Array.Empty<string>(),
    ];

    public static IEnumerable<string> Validate(AchievementInfo achievement)
    {
        if (achievement.Tiers.Count == 0)
            return ["An achievement has no tiers."];
        string id = achievement.Id;
        IEnumerable<int> values = achievement.Tiers.Select(static tier => GetValue(tier.Stat));
        return
        [
            .. achievement.Tiers.SelectMany(static tier => Validate(tier.Stat, tier.Reward)).Distinct(),
            .. achievement.Tiers.Exists(tier => tier.Stat.Id != id) ? [$"The tiers of achievement '{id}' count different statistics."] : Array.Empty<string>(),
            .. values.Zip(values.Skip(1)).Any(static pair => pair.First >= pair.Second) ? [$"The tiers of achievement '{id}' aren't in ascending order."] : Array.Empty<string>(),
            .. Assets.Has<Sprite>($"UI/achievement-tiers#achievement_tier_{achievement.Tiers.Count}") ? Array.Empty<string>() : [$"Achievement '{id}' has more tiers than there are medals."],
        ];
    }

    static IEnumerable<string> Validate(MissionInfo mission) =>
        mission.Requirement == null || Assets.Has<Requirement>(mission.Requirement)
            ? Validate(mission.Stat, mission.Reward)
            : Validate(mission.Stat, mission.Reward).Append($"Mission '{mission.Id}' has an unknown requirement.");

    static IEnumerable<string> Validate(Stat goal, Reward? reward)
    {
        string counter = goal is BuyProductIdStat ? $"{EStat.BuyProduct}" : goal.Id;
        if (GetValue(goal) <= 0)
            yield return $"Goal '{goal.Id}' is already reached at the start.";
        if (reward == null)
            yield return $"Goal '{goal.Id}' has no reward.";
        if (!Assets.Has<Sprite>($"UI/goals#stat_tracker.{counter}"))
            yield return $"Goal '{goal.Id}' has no icon.";
        if (!LocalizationValidator.HasKey($"stat_tracker.{counter}"))
            yield return $"Goal '{goal.Id}' has no text.";
    }

    static int GetValue(Stat goal) => (goal as BasicStat)?.Value ?? 0;
}
