using Korvo.Stats;
using Mirevale.Economy;
using Mirevale.Gameplay.Roles;
using Mirevale.Menus.Goals;
using Mirevale.Progression.Goals;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Widgets.StatTrackers;

namespace Mirevale.Tests.Progression;

public class MissionTests
{
    [Fact]
    public void A_deed_in_a_level_is_announced_there_and_paid_once_where_the_player_fetches_it()
    {
        using Play play = Menu.Open();
        play.Wait(0.1);
        Draw(new BasicStat(EStat.Death, 1));
        Game.LoadLevel("Level01").Forget();
        play.Until(static () => Game.gameMode is { IsRunning: true } && Game.CurrentSceneName == "Level01", within: 20);
        SPlayer.instance.controller.Die();
        play.Until(static () => Scenes.First<StatTrackerDrawer>() is { ClaimRewardButton.IsInteractable: true }, within: 1);
        Assert.Equal(0, Money);

        Game.LoadMenu().Forget();
        play.Until(static () => Game.gameMode is { IsRunning: true } && Game.IsMenu, within: 20);
        ScreenManager.inst.Create(new MissionScreenData());
        play.Wait(1);
        play.Tap(Scenes.First<StatTrackerDrawer>()!.ClaimRewardButton.Root.Object.Path);
        Assert.Equal((100, 1), (Money, MissionManager.Missions.Count(static mission => mission.HasClaimedReward)));
    }

    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    /// <summary>The next list has nothing but this.</summary>
    static void Draw(params Stat[] goals)
    {
        List<MissionInfo> pool = Game.Config<MissionsRemoteConfig>().MissionInfos;
        pool.Clear();
        pool.AddRange(goals.Select(static goal => new MissionInfo { Stat = goal, Reward = new RewardCurrency(new(CurrencyType.Money, 100)) }));
        MissionManager.RegenerateMission();
    }
}
