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
    const float ShortAdDuration = 0.6f,   // seconds
        ButtonDelay = 0.15f;   // seconds until new buttons react to clicks

    /// <summary>Opens the screen for each placement. Returns how to request its ad and how to count the rewards.</summary>
    static readonly Dictionary<string, Func<Play, (Action RequestAd, Func<int> CountRewards)>> Placements = new()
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
            play.Wait(ButtonDelay);
            return (screen.RespawnButton.Click, () => screen.Exists() ? 0 : 1);
        },
    };

    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    static AdScreen? CurrentAd => Game.Inst.Object.GetInChildren<AdScreen>();

    public static TheoryData<string> PlacementNames => [.. Placements.Keys];

    [Theory]
    [MemberData(nameof(PlacementNames))]
    public void Completed_ads_are_rewarded_only_once(string placement)
    {
        using Play play = Start(placement is "lost level" or "mystery box" ? TestLevel.Open : Menu.Open, seconds: ShortAdDuration);
        (Action requestAd, Func<int> countRewards) = Placements[placement](play);

        requestAd();
        play.Wait(ButtonDelay);
        play.Hold(Key.Escape, 0.05);
        play.Frames(2);
        Assert.True(CurrentAd != null);
        play.Hold(Key.Escape, 0.05);
        play.Frames(2);
        Assert.Equal((null, 0, false), (CurrentAd, countRewards(), IsMessageOpen));

        AdNetwork_Yodo.NextResponse = AdShowResponseType.Error;
        requestAd();
        play.Frames(2);
        Assert.Equal((null, 0, true), (CurrentAd, countRewards(), IsMessageOpen));
        play.Hold(Key.Escape, 0.05);
        play.Wait(0.4);
        Assert.False(IsMessageOpen);

        requestAd();
        requestAd();
        play.Until(static () => CurrentAd == null);
        play.Wait(0.5);
        Assert.Equal((1, false), (countRewards(), IsMessageOpen));
    }

    [Fact]
    public void Ads_pause_the_level_and_block_its_input()
    {
        using Play play = Start(TestLevel.Open, seconds: 4);
        GameSystem level = GameSystem.inst;
        LoseScreen_Default screen = EndScreenTests.Lose(play, GameFailure.PlayerDied);
        play.Wait(ButtonDelay);
        screen.RespawnButton.Click();
        play.Wait(ButtonDelay);
        (double, string, Vector2) before = GetLevelState();
        foreach (Key key in new[] { Key.Space, Key.R, Key.Enter, Key.Escape })
            play.Hold(key, 0.2);
        play.Wait(1);
        Assert.Equal(before, GetLevelState());
        Assert.True(CurrentAd != null && screen.IsOpen);
        play.Until(static () => CurrentAd == null);
        play.Wait(0.5);
        Assert.Equal((level, SCondition.alive), (GameSystem.inst, LevelController.instance.Player.controller.condition));

        (double, string, Vector2) GetLevelState() => (Clock.Now, screen.RespawnTimerText.Text, LevelController.instance.Player.controller.GetCurrentRootT().Position);
    }

    [Fact]
    public void Ads_without_duration_are_skipped_and_disabled_ads_are_not_offered()
    {
        using Play play = Start(Menu.Open, seconds: 0);
        (Action requestAd, Func<int> countRewards) = Placements["present in the store"](play);
        requestAd();
        Assert.Equal((null, 1), (CurrentAd, countRewards()));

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
    public void Failed_ads_do_not_affect_the_game()
    {
        using Play play = Start(Menu.Open, seconds: 4);
        play.AllowError("");
        foreach (AdFilm film in Assets.All<AdFilm>("Ads"))
            film.Props = [new() { Template = "Nothing" }];
        (Action requestAd, Func<int> countRewards) = Placements["present in the store"](play);
        requestAd();
        play.Frames(2);
        Assert.Equal((null, 0, true, false), (CurrentAd, countRewards(), IsMessageOpen, Clock.IsPaused));
        Assert.Null(Game.Inst.Object.GetInChildren<AdStage>());
        Assert.True(Scenes.First<Camera>()!.Enabled);
    }

    [Fact]
    public void Ads_leave_no_objects_behind()
    {
        using Play play = Start(Menu.Open, seconds: 0.1f);
        var components = new List<Component>();
        int[] componentCounts = new int[50];
        for (int i = 0; i < componentCounts.Length; i++)
        {
            AdManager.Inst.Show(AdType.Rewarded, AdPlacement.Default).Forget();
            play.Frames(2);
            play.Until(static () => CurrentAd == null);
            play.Frames(2);
            Scenes.All(components, includeInactive: true);
            componentCounts[i] = components.Count;
        }
        Assert.Equal(componentCounts[1], componentCounts[^1]);
    }

    static bool IsMessageOpen => ScreenManager.inst.TryGetScreen(typeof(MessageScreen), out _);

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
