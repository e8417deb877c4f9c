using Korvo.Ads.Core;
using Korvo.Stats;
using Mirevale.Economy;
using Mirevale.Gameplay;
using Mirevale.Menus.Daily;
using Mirevale.Menus.Levels;
using Mirevale.Menus.Lootboxes;
using Mirevale.Menus.Settings;
using Mirevale.Menus.Store;
using Mirevale.Progression.Daily;
using Mirevale.Progression.Statistics;
using Mirevale.Services.Ads;
using Mirevale.Services.Pacing;
using Mirevale.Tests.Services.Ads;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Widgets.Buttons;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Progression.Daily;

public class DailyTests
{
    static DailyScreen? Screen => Find<DailyScreen>();
    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    static T? Find<T>() where T : UIContainer => ScreenManager.inst.TryGetScreen(typeof(T), out UIContainer? screen) ? (T)screen! : null;

    [Fact]
    public void Daily_reward_appears_once_per_day_when_another_screen_closes()
    {
        using Play play = Menu.Open();
        Assert.Equal([false, true, false, true, false, true], new[] { 0, 0, 5, 7, 1, 24 }.Select(hoursLater => AppearsAfterScreen(play, hoursLater)));    // the clock starts at noon
    }

    [Theory]
    [InlineData("None", "yes yes yes yes yes yes yes")]
    [InlineData("Count", "no yes yes yes no yes yes")]
    [InlineData("Timer", "no yes yes yes yes yes no")]
    public void Some_opportunities_between_screens_are_reserved_for_offers(string rule, string hasAppeared)
    {
        using Play play = Menu.Open();
        Game.RemoteConfigs.Merge("Monetization", new() { ["OfferShowRule"] = new JObject { ["Type"] = rule } });
        play.Wait(31);
        Assert.Equal(hasAppeared.Split(' '), Enumerable.Range(0, 7).Select(_ => AppearsAfterScreen(play, hoursLater: 24) ? "yes" : "no"));
    }

    /// <summary>Another screen may open on top of it, e.g. through a link.</summary>
    [Fact]
    public void Open_daily_reward_blocks_other_screens()
    {
        using Play play = Menu.Open();
        TestAds.Install();
        StatManager.Instance.AddStat(EStat.LevelComplete, 5);
        Clock.DateOffset += TimeSpan.FromDays(1);
        play.Wait(31);
        Monetization.inst.ShowDailyAfterLevel().Forget();
        play.Wait(31);
        ScreenManager.inst.Create(new SettingsScreenData());
        play.Wait(0.5);
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        var open = new List<DailyScreen>();
        Scenes.All(open);
        Assert.Single(open);
        Assert.Null(Find<OrbelleGiftScreen>());
    }

    [Fact]
    public void Daily_reward_appears_before_the_list_of_levels()
    {
        using Play play = Play.Start("Level01");
        play.Until(() => GameSystem.inst.Exists() && Game.gameMode is { IsRunning: true });
        GameSystem.ForceWin();
        play.Wait(4);
        play.Hold(Key.Space, 0.1);
        play.Until(() => Screen is { IsShown: true });
        Assert.Null(Find<LevelsPanel>());
        Assert.StartsWith("Claim 200", Screen!.ClaimButton.Text!.Text);

        play.Wait(1);
        for (int i = 0; i < 12; i++)
        {
            play.Hold(Key.Space, 0.1);
            play.Wait(0.1);
        }
        Assert.Equal(DailyScreenState.WaitToClaimNextDay, Screen!.DailyState);
        play.Wait(0.4);
        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        Assert.True(Screen == null && Find<LevelsPanel>() != null);
    }

    /// <summary>The day in the save may be invalid or no longer exist.</summary>
    [Theory]
    [InlineData(0, 200, 1)]
    [InlineData(5, 600, 6)]
    [InlineData(6, 0, 0)]    // a lootbox
    [InlineData(7, 200, 1)]
    [InlineData(-3, 200, 1)]
    public void Escape_claims_the_reward_and_closes_the_screen(int savedIndex, int expectedMoney, int nextIndex)
    {
        using Play play = Menu.Open();
        int before = Money;
        ScreenManager.inst.Create(new DailyScreenData { CurrentIndex = savedIndex });
        play.Wait(0.3);
        play.Hold(Key.Escape, 0.05);
        play.Hold(Key.Escape, 0.05);
        play.Wait(0.5);
        Assert.Equal((null, expectedMoney, nextIndex, false), (Screen, Money - before, Game.Data.Stats.DailyIndex, DailyManager.inst.HasUnclaimedReward));
    }

    [Fact]
    public void Days_without_a_reward_can_be_claimed_like_others()
    {
        using Play play = Menu.Open();
        Game.RemoteConfigs.Merge("Daily", JObject.Parse("""{ "Days": [{ }, { "Reward": null }, { "Reward": { "RewardType": "Currency", "CurrencyType": "Money", "Amount": 200 } }] }"""));
        ScreenManager.inst.Create(new DailyScreenData());
        play.Wait(0.5);
        Screen!.ClaimButton.Click();
        play.Wait(1.5);
        Assert.Equal((DailyScreenState.WaitToClaimNextDay, false, 1), (Screen.DailyState, Screen.ClaimNextDayButton.Object.Active, Game.Data.Stats.DailyIndex));
    }

    [Fact]
    public void Lootboxes_open_after_the_daily_screen_closes()
    {
        using Play play = Menu.OpenWithoutAds();
        ScreenManager.inst.Create(new DailyScreenData { CurrentIndex = 2 });
        play.Wait(0.5);
        play.Hold(Key.Space, 0.05);
        play.Wait(0.5);
        Assert.Equal((true, null), (Screen is { IsShown: true }, Find<LootBoxScreen>()));
        play.Wait(1.5);
        Assert.Equal((null, true), (Screen, Find<LootBoxScreen>() is { IsShown: true }));
    }

    [Fact]
    public void Tomorrows_reward_requires_a_completed_ad_and_is_granted_once()
    {
        using Play play = Menu.Open();
        var ads = new Ads();
        AdManager.Inst = ads;
        ScreenManager.inst.Create(new DailyScreenData());
        play.Wait(0.5);
        Screen!.ClaimButton.Click();
        play.Wait(1.5);
        MButton claimNextButton = Screen.ClaimNextDayButton;
        claimNextButton.Click();
        ads.Response.SetResult(new(AdShowResponseType.Error));
        play.Wait(0.2);
        Assert.Equal((200, DailyScreenState.WaitToClaimNextDay), (Money, Screen.DailyState));

        ads.Response = new();
        claimNextButton.Click();
        claimNextButton.Click();
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        Assert.Equal((DailyScreenState.ClaimingNextDay, 2), (Screen!.DailyState, ads.RequestCount));
        ads.Response.SetResult(new(AdShowResponseType.Success));
        play.Wait(2);
        Assert.Equal((500, 2, null), (Money, Game.Data.Stats.DailyIndex, Screen));
    }

    /// <summary>Closes another screen, and returns whether that made the daily reward appear. Claims it, and waits until the next one could appear.</summary>
    static bool AppearsAfterScreen(Play play, int hoursLater)
    {
        Clock.DateOffset += TimeSpan.FromHours(hoursLater);
        Game.Data.Stats.DailyIndex = 0;    // avoids the day with a lootbox, which would open
        ScreenManager.inst.Create(new SettingsScreenData());
        play.Wait(0.5);
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        bool hasAppeared = Screen != null;
        play.Hold(Key.Escape, 0.1);
        play.Wait(31);
        return hasAppeared;
    }

    class Ads : AdManager
    {
        public TaskCompletionSource<AdShowResponse> Response = new();

        public int RequestCount { get; private set; }

        public override bool HasAds => true;

        public override Task<AdShowResponse> Show(string adType, string placement)
        {
            RequestCount++;
            return Response.Task;
        }
    }
}
