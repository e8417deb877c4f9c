using Korvo.Ads.Core;
using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Menus.Goals;
using Mirevale.Menus.Lootboxes;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Lootboxes;
using Mirevale.Services.Ads;
using Mirevale.Stick.Skins;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Menus.Lootboxes;

public class LootBoxScreenTests
{
    static LootboxManager Manager => LootboxManager.inst;

    static LootBoxScreen? Screen => LootboxCommands.Screen;   // null if no lootbox is being opened

    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    /// <summary>The game may be killed at any moment, so every save on disk must contain either the lootbox or its prize.</summary>
    [Fact]
    public void Prize_is_paid_out_exactly_once_even_if_the_game_is_killed()
    {
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { DataFolder = Files.Data, DeveloperMode = true };
        string save = Path.Combine(Files.Data, "Data", "GameData.json");
        HashSet<string> saves = [];
        Reward prize;
        using (Play play = Start(options))
        {
            AllowOnlyMoney();
            AddAndShow(play, "Common");
            Game.DataManager.Save();
            Files.Flush();
            play.Hold(Key.Space, 0.1);
            prize = Screen!.Reward!;
            WaitFor(play, LootboxScreenState.Opened, onFrame: () => saves.Add(File.ReadAllText(save)));
            play.Wait(1.5);
            play.Hold(Key.Space, 0.1);
            Game.DataManager.Save();
            Files.Flush();
            saves.Add(File.ReadAllText(save));
        }
        int amount = ((RewardCurrency)prize).Amount;
        Assert.Equal(3, saves.Count);
        foreach (string text in saves)
        {
            File.WriteAllText(save, text);
            using Play play = Start(options);
            bool isClosed = Manager.Get(0) != null;
            Assert.Equal(isClosed ? 0 : amount, Money);
            Assert.Empty(Game.Data.Inventory.PendingRewards);
        }
    }

    [Fact]
    public void Escape_leaves_a_closed_lootbox_and_claims_the_prize_of_an_open_one()
    {
        using Play play = Menu.Open();
        AllowOnlyMoney();
        AddAndShow(play, "Rare");
        play.Hold(Key.Escape, 0.1);
        play.Until(static () => !ScreenManager.inst.IsSceneCovered);
        Assert.Equal((true, 0), (Manager.Get(0) != null, Money));

        Manager.Claim(Manager.Get(0)!);
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        play.Wait(2);
        play.Hold(Key.Escape, 0.1);
        Assert.Equal(LootboxScreenState.Opening, Screen!.ScreenState.Value);
        WaitFor(play, LootboxScreenState.Opened, onFrame: static () => { });
        play.Wait(1.5);
        play.Hold(Key.Escape, 0.1);
        Assert.Equal(((RewardCurrency)Screen!.Reward!).Amount, Money);
        play.Until(static () => Screen == null);
        Assert.Null(Manager.Get(0));
    }

    /// <summary>Left alone, the roulette would spin for another 3 seconds.</summary>
    [Fact]
    public void Pressing_a_key_speeds_up_the_roulette()
    {
        using Play play = Menu.Open();
        AddAndShow(play, "Common");
        play.Hold(Key.Space, 0.1);
        play.Wait(2);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => Screen!.ScreenState.Value == LootboxScreenState.Opened, within: 2);
    }

    [Fact]
    public void Given_lootboxes_open_in_a_row_until_the_player_leaves_one()
    {
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { DataFolder = Files.Data, DeveloperMode = true };
        using (Play play = Start(options))
        {
            Game.RemoteConfigs.Merge("Ads", new() { ["Enabled"] = false });   // otherwise the game would offer to double the prize
            foreach (string id in new[] { "Common", "Rare", "Epic" })
                Manager.GiveAndOpenLootbox(id);
            play.Wait(0.5);
            play.Hold(Key.Space, 0.1);
            WaitFor(play, LootboxScreenState.Opened, onFrame: static () => { });
            play.Wait(1.5);
            play.Hold(Key.Space, 0.1);
            play.Wait(2);
            Assert.Equal(LootboxScreenState.WaitingToOpen, Screen!.ScreenState.Value);
            play.Hold(Key.Escape, 0.1);
            play.Wait(0.5);
            Assert.False(ScreenManager.inst.IsSceneCovered);
        }
        using Play next = Start(options);
        next.Wait(0.5);
        Assert.Equal(LootboxScreenState.WaitingToOpen, Screen!.ScreenState.Value);
        Assert.Equal(["Rare", "Epic"], Game.Data.Inventory.GivenLootboxes);
    }

    [Fact]
    public void Lootbox_left_on_the_missions_screen_reappears_afterwards()
    {
        using Play play = Menu.Open();
        ScreenManager.inst.Create(new MissionScreenData());
        Manager.GiveAndOpenLootbox("Rare");
        play.Wait(0.5);
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        Assert.Null(Screen);
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        Assert.Equal(LootboxScreenState.WaitingToOpen, Screen!.ScreenState.Value);
    }

    [Fact]
    public void Lootbox_received_on_the_campaign_map_opens_in_the_menu()
    {
        using Play play = Menu.Open();
        play.Wait(CampaignManager.inst.ShowCampaign("Jungle"));
        Manager.GiveAndOpenLootbox("Rare");
        play.Wait(0.5);
        Assert.Null(Screen);
        CampaignManager.inst.HideMapView();
        play.Wait(0.5);
        Assert.Equal(LootboxScreenState.WaitingToOpen, Screen!.ScreenState.Value);
    }

    [Fact]
    public void First_outfit_is_unlocked_and_equipped_and_new_in_the_shop()
    {
        using Play play = Menu.Open();
        foreach (ProductInfo product in Game.contentManager.AllProductsInfo)
            product.CanDropInLootbox = product.ProductId == "skin.Ded_0";
        Manager.GetInfo("Epic").RouletteConfig.ProductChance = 1;
        AddAndShow(play, "Epic");
        play.Hold(Key.Space, 0.1);
        WaitFor(play, LootboxScreenState.Opened, onFrame: static () => { });
        play.Wait(1.5);
        Assert.Equal("Outfit: Wizard", Screen!.Prize.NameText.Text.Text);
        play.Hold(Key.Space, 0.1);
        ProductData wizard = Game.DataController.GetProductData("skin.Ded_0")!;
        Assert.Equal((ShopProductState.Unlocked, true, 1), (wizard.State, wizard.IsNew, EconomyManager.Inst.NewProductsCountInShop));
        Assert.Equal((SkinType.Ded_0, "skin.Ded_0"), (Game.DataController.GetEquipedSkin().GetFirstSkinType(), Game.DataController.GetShopData(ProductType.Skin)!.SelectedProducts.Single()));
    }

    [Fact]
    public void Ad_doubles_the_money_once_if_watched_to_the_end()
    {
        using Play play = Menu.Open();
        var ads = (Ads)(AdManager.Inst = new Ads());
        AllowOnlyMoney();
        AddAndShow(play, "Common");
        play.Hold(Key.Space, 0.1);
        WaitFor(play, LootboxScreenState.Opened, onFrame: static () => { });
        play.Wait(1.5);
        int amount = ((RewardCurrency)Screen!.Reward!).Amount;
        foreach (AdShowResponseType result in new[] { AdShowResponseType.None, AdShowResponseType.Success })
        {
            play.Tap("×2");
            play.Tap("×2");
            Assert.Equal(0, Money);
            ads.Close(result);
            play.Frames(1);
            play.Tap(Screen.CloseButton.Object.Position);   // a hasty second click on the ad's close button lands here
        }
        Assert.Equal((2 * amount, 2), (Money, ads.Shown));
    }

    /// <summary>Players tend to press the key that opened the lootbox again, and that must not start an ad.</summary>
    [Fact]
    public void Space_claims_the_prize_without_an_ad()
    {
        using Play play = Menu.Open();
        var ads = (Ads)(AdManager.Inst = new Ads());
        AllowOnlyMoney();
        AddAndShow(play, "Common");
        play.Hold(Key.Space, 0.1);
        WaitFor(play, LootboxScreenState.Opened, onFrame: static () => { });
        play.Wait(1.5);
        play.Hold(Key.Space, 0.1);
        Assert.Equal((((RewardCurrency)Screen!.Reward!).Amount, 0), (Money, ads.Shown));
    }

    [Fact]
    public void Opening_a_lootbox_costs_an_ad_unless_it_is_free()
    {
        using Play play = Menu.Open();
        var ads = (Ads)(AdManager.Inst = new Ads());
        Game.Data.Inventory.AdFreeLootboxes = 1;
        int closed = 0;
        var data = new LootBoxScreenData { LootboxId = "Common", OnClose = isOpened => closed += isOpened ? 10 : 1 };
        ScreenManager.inst.Create(data);
        play.Wait(0.5);
        Assert.False(Screen!.SkipButton.Object.ActiveInScene);
        play.Hold(Key.Space, 0.1);
        WaitFor(play, LootboxScreenState.Opened, onFrame: static () => { });
        play.Wait(1.5);
        play.Hold(Key.Escape, 0.1);
        play.Until(static () => Screen == null);

        ScreenManager.inst.Create(data);
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        Assert.Equal((0, LootboxScreenState.WaitingToOpen), (Game.Data.Inventory.AdFreeLootboxes, Screen!.ScreenState.Value));
        ads.Close(AdShowResponseType.None);
        play.Tap("Skip");
        Assert.Equal(11, closed);
    }

    static Play Start(StartOptions options)
    {
        Play play = Play.Start(options);
        play.Until(static () => Game.gameMode is { IsRunning: true });
        return play;
    }

    static void AddAndShow(Play play, string id)
    {
        Manager.TryAddLootbox(id, instantUnlock: true);
        Manager.Claim(Manager.Get(0)!);
        play.Wait(0.5);
    }

    /// <summary>Removes everything but money from all lootboxes, because it's the easiest prize to check.</summary>
    static void AllowOnlyMoney()
    {
        foreach (var lootbox in Game.contentManager.LootboxInfos)
        {
            lootbox.RouletteConfig.ProductChance = -1;
            lootbox.RouletteConfig.Currencies.RemoveAll(static drop => drop.Type != CurrencyType.Money);
        }
    }

    static void WaitFor(Play play, LootboxScreenState state, Action onFrame)
    {
        for (double end = Clock.RealNow + 8; Screen!.ScreenState.Value != state; onFrame())
        {
            Assert.True(Clock.RealNow < end);
            play.Frames(1);
        }
    }

    class Ads : AdManager
    {
        TaskCompletionSource<AdShowResponse> _showing = new();

        public int Shown;

        public override bool HasAds => true;

        public override Task<AdShowResponse> Show(string adType, string placement)
        {
            Shown++;
            return (_showing = new()).Task;
        }

        public void Close(AdShowResponseType result) => _showing.SetResult(new(result));
    }
}
