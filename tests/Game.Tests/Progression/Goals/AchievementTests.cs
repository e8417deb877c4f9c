using Korvo.Stats;
using Mirevale.Economy;
using Mirevale.Menus.Goals;
using Mirevale.Progression.Goals;
using Mirevale.Progression.Statistics;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Widgets.Buttons;

namespace Mirevale.Tests.Progression.Goals;

public class AchievementTests
{
    [Fact]
    public void Simultaneously_completed_tiers_are_claimed_one_by_one()
    {
        using Play play = Menu.Open();
        play.Until(static () => AchievementManager.Achievements.Count > 0);
        StatManager.Instance.AddStat(EStat.Death, 300);
        play.Wait(1);
        MButton oldCard = Scenes.First<StatTrackerDrawer>()!.ClaimRewardButton;
        ScreenManager.inst.Create(new AchievementScreenData());
        play.Wait(1);
        foreach ((int money, int gems) in new[] { (100, 0), (100, 5), (100, 20), (100, 20) })
        {
            play.Hold(Key.Space, 0.1);
            play.Wait(1);
            oldCard.Click();   // the card still belongs to the first tier
            Assert.Equal((money, gems), (EconomyManager.Inst.Get(CurrencyType.Money).Amount, EconomyManager.Inst.Get(CurrencyType.Gems).Amount));
        }
        Achievement done = AchievementManager.Achievements.Find(static achievement => achievement.Id == "Death")!;
        Assert.Equal((2, true, 3), (done.Tier, done.HasClaimedReward, done.CompletionCount));
        Assert.True(Scenes.First<GoalCards>()!.Object.Children[0].Get<StatTrackerDrawer>()!.DoneCheckmark.Active);
    }
}
