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
    public void It_comes_when_a_screen_closes_once_a_day_but_not_right_after_the_start()
    {
        using Play play = Menu.Open();
        Assert.Equal([false, true, false, true, false, true], new[] { 0, 0, 5, 7, 1, 24 }.Select(hoursLater => ComesAfterAScreen(play, hoursLater)));    // the clock starts at noon
    }

    [Theory]
    [InlineData("None", "yes yes yes yes yes yes yes")]
    [InlineData("Count", "no yes yes yes no yes yes")]
    [InlineData("Timer", "no yes yes yes yes yes no")]
    public void Some_moments_between_screens_can_be_kept_for_offers(string rule, string comes)
    {
        using Play play = Menu.Open();
        Game.RemoteConfigs.Merge("Monetization", new() { ["OfferShowRule"] = new JObject { ["Type"] = rule } });
        play.Wait(31);
        Assert.Equal(comes.Split(' '), Enumerable.Range(0, 7).Select(_ => ComesAfterAScreen(play, hoursLater: 24) ? "yes" : "no"));
    }

    /// <summary>A friend's link may have opened something over it.</summary>
    [Fact]
    public void While_he_has_it_before_him_neither_another_one_comes_nor_the_gifts()
    {
        using Play play = Menu.Open();
        TestAds.Begin();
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
    public void After_a_level_it_comes_before_the_list_of_levels()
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

    /// <summary>Saves may know more days than there are now, or have been written by hand.</summary>
    [Theory]
    [InlineData(0, 200, 1)]
    [InlineData(5, 600, 6)]
    [InlineData(6, 0, 0)]    // a box
    [InlineData(7, 200, 1)]
    [InlineData(-3, 200, 1)]
    public void Escape_takes_the_present_and_closes(int saved, int pays, int next)
    {
        using Play play = Menu.Open();
        int before = Money;
        ScreenManager.inst.Create(new DailyScreenData { CurrentIndex = saved });
        play.Wait(0.3);
        play.Hold(Key.Escape, 0.05);
        play.Hold(Key.Escape, 0.05);
        play.Wait(0.5);
        Assert.Equal((null, pays, next, false), (Screen, Money - before, Game.Data.Stats.DailyIndex, DailyManager.inst.HasPresent));
    }

    [Fact]
    public void A_day_without_a_present_passes_like_others()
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
    public void A_box_opens_when_the_present_is_closed()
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
    public void Tomorrows_is_given_for_an_ad_that_was_watched_and_only_once()
    {
        using Play play = Menu.Open();
        var ads = new Ads();
        AdManager.Inst = ads;
        ScreenManager.inst.Create(new DailyScreenData());
        play.Wait(0.5);
        Screen!.ClaimButton.Click();
        play.Wait(1.5);
        MButton another = Screen.ClaimNextDayButton;
        another.Click();
        ads.Answer.SetResult(new(AdShowResponseType.Error));
        play.Wait(0.2);
        Assert.Equal((200, DailyScreenState.WaitToClaimNextDay), (Money, Screen.DailyState));

        ads.Answer = new();
        another.Click();
        another.Click();
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        Assert.Equal((DailyScreenState.ClaimingNextDay, 2), (Screen!.DailyState, ads.Asked));
        ads.Answer.SetResult(new(AdShowResponseType.Success));
        play.Wait(2);
        Assert.Equal((500, 2, null), (Money, Game.Data.Stats.DailyIndex, Screen));
    }

    /// <summary>Takes it, and lets enough time pass for the next.</summary>
    static bool ComesAfterAScreen(Play play, int hoursLater)
    {
        Clock.DateOffset += TimeSpan.FromHours(hoursLater);
        Game.Data.Stats.DailyIndex = 0;    // no box, which would open
        ScreenManager.inst.Create(new SettingsScreenData());
        play.Wait(0.5);
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        bool comes = Screen != null;
        play.Hold(Key.Escape, 0.1);
        play.Wait(31);
        return comes;
    }

    class Ads : AdManager
    {
        public TaskCompletionSource<AdShowResponse> Answer = new();

        public int Asked { get; private set; }

        public override bool HasAds => true;

        public override Task<AdShowResponse> Show(string adType, string placement)
        {
            Asked++;
            return Answer.Task;
        }
    }
}
