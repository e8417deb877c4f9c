using Korvo.Ads.Core;
using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Economy.Store.Sections;
using Mirevale.Gameplay;
using Mirevale.Hud.EndScreens;
using Mirevale.Menus.Daily;
using Mirevale.Menus.Goals;
using Mirevale.Menus.Lootboxes;
using Mirevale.Menus.Store;
using Mirevale.Progression.Daily;
using Mirevale.Progression.Lootboxes;
using Mirevale.Services.Ads;
using Mirevale.Services.Ads.Films;
using Mirevale.Tests.Hud;
using Mirevale.Tests.Hud.EndScreens;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Services.Ads;

public class AdTests
{
    /// <summary>In seconds: a short film, and how long buttons that have just come can't be pressed.</summary>
    const float Short = 0.6f, Unpressed = 0.15f;

    /// <summary>Each opens the place, and says how it is asked and how often it has given something.</summary>
    static readonly Dictionary<string, Func<Play, (Action Press, Func<int> Given)>> Places = new()
    {
        ["present in the store"] = static _ => (static () => StoreManager.inst.GetSectionController<StoreSectionController_WatchAds>()!.Claim(default).Forget(), static () => Money / 150),
        ["gift track"] = static play => (Open<OrbelleGiftScreen>(play, static screens => screens.Create(new OrbelleGiftScreenData())).GetInChildren<OrbelleGiftStepDrawer>()!.ClaimButton.Click, static () => Money / 50),
        ["tomorrow's present"] = static play =>
        {
            DailyScreen screen = Open<DailyScreen>(play, static screens => screens.Create(new DailyScreenData()));
            screen.ClaimButton.Click();
            play.Wait(1.5);
            return (screen.ClaimNextDayButton.Click, static () => (Money - 200) / 300);
        },
        ["box"] = static play =>
        {
            Game.Data.Inventory.AdFreeLootboxes = 0;
            LootBoxScreen screen = Open<LootBoxScreen>(play, static screens => screens.Create(new LootBoxScreenData { LootboxId = "Common" }));
            return (screen.OpenButton.Click, () => screen.ScreenState.Value == LootboxScreenState.WaitingToOpen ? 0 : 1);
        },
        ["missions"] = static play =>
        {
            MissionsScreen screen = Open<MissionsScreen>(play, static screens => screens.Create(new MissionScreenData()));
            string before = Game.Data.Missions.SpecialReward!.Guid!;
            return (screen.RegenerateWithAdsButton.Click, () => Game.Data.Missions.SpecialReward!.Guid == before ? 0 : 1);
        },
        ["twice as much"] = static play =>
        {
            foreach (LootboxInfo box in Game.contentManager.LootboxInfos)
            {
                box.RouletteConfig.ProductChance = -1;
                box.RouletteConfig.Currencies.RemoveAll(static drop => drop.Type != CurrencyType.Money);
            }
            LootBoxScreen screen = Open<LootBoxScreen>(play, static screens => screens.Create(new LootBoxScreenData { LootboxId = "Common", FreeOpen = true }));
            screen.OpenButton.Click();
            play.Until(() => screen.ScreenState.Value == LootboxScreenState.Opened);
            play.Wait(1);
            int amount = ((RewardCurrency)screen.Reward!).Amount;
            return (screen.MultiplyRewardButton.Click, () => Money / (2 * amount));
        },
        ["price in ads"] = static _ =>
        {
            int bought = 0;
            return (() => Buy().Forget(), () => bought);

            async Task Buy() => bought += (await EconomyManager.Inst.TryBuy(new(CurrencyType.Ads, 1), new())).Result == BuyResult.Success ? 1 : 0;
        },
        ["mystery box"] = static _ => (() => GameSystem.inst.OnClickMysteryBox().Forget(), static () => Game.Data.Inventory.GivenLootboxes.Count),
        ["lost level"] = static play =>
        {
            LoseScreen_Default screen = EndScreenTests.Lose(play, GameFailure.PlayerDied);
            play.Wait(Unpressed);
            return (screen.RespawnButton.Click, () => screen.Exists() ? 0 : 1);
        },
    };

    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    static AdScreen? Film => Game.Inst.Object.GetInChildren<AdScreen>();

    public static TheoryData<string> PlaceNames => [.. Places.Keys];

    [Theory]
    [MemberData(nameof(PlaceNames))]
    public void Only_a_film_seen_to_its_end_is_rewarded_and_only_once(string place)
    {
        using Play play = Start(place is "lost level" or "mystery box" ? Playing.Open : Menu.Open, seconds: Short);
        (Action press, Func<int> given) = Places[place](play);

        press();
        play.Wait(Unpressed);
        play.Hold(Key.Escape, 0.05);
        play.Frames(2);
        Assert.True(Film != null);
        play.Hold(Key.Escape, 0.05);
        play.Frames(2);
        Assert.Equal((null, 0, false), (Film, given(), IsTold));

        AdNetwork_Yodo.NextResponse = AdShowResponseType.Error;
        press();
        play.Frames(2);
        Assert.Equal((null, 0, true), (Film, given(), IsTold));
        play.Hold(Key.Escape, 0.05);
        play.Wait(0.4);
        Assert.False(IsTold);

        press();
        press();
        play.Until(static () => Film == null);
        play.Wait(0.5);
        Assert.Equal((1, false), (given(), IsTold));
    }

    [Fact]
    public void Behind_a_film_a_lost_level_stands_still_and_no_key_reaches_it()
    {
        using Play play = Start(Playing.Open, seconds: 4);
        GameSystem level = GameSystem.inst;
        LoseScreen_Default screen = EndScreenTests.Lose(play, GameFailure.PlayerDied);
        play.Wait(Unpressed);
        screen.RespawnButton.Click();
        play.Wait(Unpressed);
        (double, string, Vector2) before = WhatIsBehind();
        foreach (Key key in new[] { Key.Space, Key.R, Key.Enter, Key.Escape })
            play.Hold(key, 0.2);
        play.Wait(1);
        Assert.Equal(before, WhatIsBehind());
        Assert.True(Film != null && screen.IsOpen);
        play.Until(static () => Film == null);
        play.Wait(0.5);
        Assert.Equal((level, SCondition.alive), (GameSystem.inst, LevelController.instance.Player.controller.condition));

        (double, string, Vector2) WhatIsBehind() => (Clock.Now, screen.RespawnTimerText.Text, LevelController.instance.Player.controller.GetCurrentRootT().Position);
    }

    [Fact]
    public void Without_seconds_it_is_given_at_once_and_switched_off_nothing_is_offered()
    {
        using Play play = Start(Menu.Open, seconds: 0);
        (Action press, Func<int> given) = Places["present in the store"](play);
        press();
        Assert.Equal((null, 1), (Film, given()));

        Game.Config<AdsRemoteConfig>().Enabled = false;
        Open<OrbelleGiftScreen>(play, static screens => screens.Create(new OrbelleGiftScreenData()));
        Open<MissionsScreen>(play, static screens => screens.Create(new MissionScreenData()));
        Open<DailyScreen>(play, static screens => screens.Create(new DailyScreenData()));
        var offers = new List<RewardedAdVisibility>();
        Scenes.All(offers, includeInactive: true);
        Assert.NotEmpty(offers);
        Assert.DoesNotContain(offers, static offer => offer.Object.ActiveInScene);
    }

    [Fact]
    public void A_film_that_can_t_be_shown_leaves_the_game_as_it_was()
    {
        using Play play = Start(Menu.Open, seconds: 4);
        play.AllowError("");
        foreach (AdFilm film in Assets.All<AdFilm>("Ads"))
            film.Things = [new() { Template = "Nothing" }];
        (Action press, Func<int> given) = Places["present in the store"](play);
        press();
        play.Frames(2);
        Assert.Equal((null, 0, true, false), (Film, given(), IsTold, Clock.IsPaused));
        Assert.Null(Game.Inst.Object.GetInChildren<AdStage>());
        Assert.True(Scenes.First<Camera>()!.Enabled);
    }

    [Fact]
    public void Fifty_films_leave_no_more_than_two()
    {
        using Play play = Start(Menu.Open, seconds: 0.1f);
        var all = new List<Component>();
        int[] left = new int[50];
        for (int i = 0; i < left.Length; i++)
        {
            AdManager.Inst.Show(AdType.Rewarded, AdPlacement.Default).Forget();
            play.Frames(2);
            play.Until(static () => Film == null);
            play.Frames(2);
            Scenes.All(all, includeInactive: true);
            left[i] = all.Count;
        }
        Assert.Equal(left[1], left[^1]);
    }

    static bool IsTold => ScreenManager.inst.TryGetScreen(typeof(MessageScreen), out _);

    static Play Start(Func<Play> open, float seconds)
    {
        Play play = open();
        play.Until(static () => AdManager.IsInitialized, within: 1);
        Game.Config<AdsRemoteConfig>().Seconds = seconds;
        return play;
    }

    static T Open<T>(Play play, Action<ScreenManager> open) where T : UIContainer
    {
        open(ScreenManager.inst);
        play.Wait(0.5);
        Assert.True(ScreenManager.inst.TryGetScreen(typeof(T), out UIContainer? screen));
        return (T)screen!;
    }
}
