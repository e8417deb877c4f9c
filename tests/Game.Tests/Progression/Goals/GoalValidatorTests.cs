using Korvo.Stats;
using Mirevale.Progression.Goals;

namespace Mirevale.Tests.Progression.Goals;

public class GoalValidatorTests
{
    static readonly Reward SampleReward = new RewardCurrency(new(CurrencyType.Money, 100));

    [Fact]
    public void Validator_reports_invalid_goals()
    {
        Loop.Begin();
        var missions = new MissionsRemoteConfig
        {
            SpecialRewards = [],
            MissionInfos =
            [
                Mission(EStat.Death, 5), Mission(EStat.Death, 9), Mission(EStat.EnemyKill, 0), Mission(EStat.GameEnters, 3), new() { Stat = new BasicStat(EStat.BuyProduct, 1) },
                new() { Stat = new BasicStat(EStat.DamageDeal, 5), Reward = SampleReward, Requirement = "Content/Requirements/Nowhere" },
            ],
        };
        Assert.Equal(
        [
            "Goal 'EnemyKill' is already reached at the start.", "Goal 'GameEnters' has no icon.", "Goal 'BuyProduct' has no reward.", "Mission 'DamageDeal' has an unknown requirement.",
            "Several missions count 'Death', so saves can't tell them apart.", "Missions have no special reward.",
        ], GoalValidator.Validate(missions));

        Assert.Equal([], ValidateTiers((EStat.Death, 5), (EStat.Death, 6)));
        Assert.Equal(["The tiers of achievement 'Death' aren't in ascending order."], ValidateTiers((EStat.Death, 5), (EStat.Death, 5)));
        Assert.Equal(["The tiers of achievement 'Death' count different statistics."], ValidateTiers((EStat.Death, 5), (EStat.EnemyKill, 6)));
        Assert.Equal(["An achievement has no tiers."], ValidateTiers());
    }

    static MissionInfo Mission(EStat stat, int value) => new() { Stat = new BasicStat(stat, value), Reward = SampleReward };

    static IEnumerable<string> ValidateTiers(params (EStat Stat, int Value)[] tiers) =>
        GoalValidator.Validate(new AchievementInfo { Tiers = [.. tiers.Select(static tier => new AchievementTier { Stat = new BasicStat(tier.Stat, tier.Value), Reward = SampleReward })] });
}
