using Korvo.Stats;
using Mirevale.Progression.Goals;

namespace Mirevale.Tests.Progression.Goals;

public class GoalCheckTests
{
    static readonly Reward Pay = new RewardCurrency(new(CurrencyType.Money, 100));

    [Fact]
    public void Goals_that_nobody_could_reach_tell_or_pay_are_refused()
    {
        Loop.Begin();
        var missions = new MissionsRemoteConfig
        {
            SpecialRewards = [],
            MissionInfos =
            [
                Mission(EStat.Death, 5), Mission(EStat.Death, 9), Mission(EStat.EnemyKill, 0), Mission(EStat.GameEnters, 3), new() { Stat = new BasicStat(EStat.BuyProduct, 1) },
                new() { Stat = new BasicStat(EStat.DamageDeal, 5), Reward = Pay, Requirement = "Content/Requirements/Nowhere" },
            ],
        };
        Assert.Equal(
        [
            "Goal 'EnemyKill' is reached from the start.", "Goal 'GameEnters' has no icon.", "Goal 'BuyProduct' pays nothing.", "Mission 'DamageDeal' has an unknown requirement.",
            "Two missions count 'Death': a save couldn't tell them apart.", "Missions have no special reward.",
        ], GoalValidator.MistakesIn(missions));

        Assert.Equal([], Mistakes((EStat.Death, 5), (EStat.Death, 6)));
        Assert.Equal(["The tiers of achievement 'Death' don't rise."], Mistakes((EStat.Death, 5), (EStat.Death, 5)));
        Assert.Equal(["The tiers of achievement 'Death' count different things."], Mistakes((EStat.Death, 5), (EStat.EnemyKill, 6)));
        Assert.Equal(["An achievement has no tiers."], Mistakes());
    }

    static MissionInfo Mission(EStat stat, int value) => new() { Stat = new BasicStat(stat, value), Reward = Pay };

    static IEnumerable<string> Mistakes(params (EStat Stat, int Value)[] tiers) =>
        GoalValidator.MistakesIn(new AchievementInfo { Tiers = [.. tiers.Select(static tier => new AchievementTier { Stat = new BasicStat(tier.Stat, tier.Value), Reward = Pay })] });
}
