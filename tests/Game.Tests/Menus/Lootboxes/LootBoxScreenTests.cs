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

    /// <summary>The open one.</summary>
    static LootBoxScreen? Screen => LootboxCommands.Screen;

    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    /// <summary>Whatever is on the disk at any moment from "Open" to a second after "Take", the next start finds either the box or its prize.</summary>
    [Fact]
    public void Whoever_is_torn_away_gets_neither_two_prizes_nor_none()
    {
        using var folder = new PlayerFolder();
        var options = new StartOptions { Data = Files.Data, DeveloperMode = true };
        string save = Path.Combine(Files.Data, "Data", "GameData.json");
        HashSet<string> kept = [];
        Reward prize;
        using (Play play = Start(options))
        {
            OnlyMoney();
            Show(play, "Common");
            Game.DataManager.Save();
            Files.Flush();
            play.Hold(Key.Space, 0.1);
            prize = Screen!.Reward!;
            Until(play, LootboxScreenState.Opened, each: () => kept.Add(File.ReadAllText(save)));
            play.Wait(1.5);
            play.Hold(Key.Space, 0.1);
            Game.DataManager.Save();
            Files.Flush();
            kept.Add(File.ReadAllText(save));
        }
        int amount = ((RewardCurrency)prize).Amount;
        Assert.Equal(3, kept.Count);
        foreach (string text in kept)
        {
            File.WriteAllText(save, text);
            using Play play = Start(options);
            bool isClosed = Manager.Get(0) != null;
            Assert.Equal(isClosed ? 0 : amount, Money);
            Assert.Empty(Game.Data.Inventory.PendingRewards);
        }
    }

    [Fact]
    public void Escape_leads_back_from_a_closed_box_and_takes_what_has_come_out()
    {
        using Play play = Menu.Open();
        OnlyMoney();
        Show(play, "Rare");
        play.Hold(Key.Escape, 0.1);
        play.Until(static () => !ScreenManager.inst.IsSceneCovered);
        Assert.Equal((true, 0), (Manager.Get(0) != null, Money));

        Manager.Claim(Manager.Get(0)!);
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        play.Wait(2);
        play.Hold(Key.Escape, 0.1);
        Assert.Equal(LootboxScreenState.Opening, Screen!.ScreenState.Value);
        Until(play, LootboxScreenState.Opened, each: static () => { });
        play.Wait(1.5);
        play.Hold(Key.Escape, 0.1);
        Assert.Equal(((RewardCurrency)Screen!.Reward!).Amount, Money);
        play.Until(static () => Screen == null);
        Assert.Null(Manager.Get(0));
    }

    /// <summary>Left alone, it would run for another 3 seconds.</summary>
    [Fact]
    public void A_press_hurries_the_strip()
    {
        using Play play = Menu.Open();
        Show(play, "Common");
        play.Hold(Key.Space, 0.1);
        play.Wait(2);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => Screen!.ScreenState.Value == LootboxScreenState.Opened, within: 2);
    }

    [Fact]
    public void Given_ones_open_one_after_the_other_until_he_goes_back()
    {
        using var folder = new PlayerFolder();
        var options = new StartOptions { Data = Files.Data, DeveloperMode = true };
        using (Play play = Start(options))
        {
            Game.RemoteConfigs.Merge("Ads", new() { ["Enabled"] = false });   // nothing more is offered for what came out
            foreach (string id in new[] { "Common", "Rare", "Epic" })
                Manager.GiveAndOpenLootbox(id);
            play.Wait(0.5);
            play.Hold(Key.Space, 0.1);
            Until(play, LootboxScreenState.Opened, each: static () => { });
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
    public void One_that_he_leaves_over_the_missions_comes_back_behind_them()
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
    public void One_that_comes_over_the_map_of_a_campaign_opens_in_the_menu_behind_it()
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
    public void A_thing_is_his_and_new_in_the_shop_and_he_wears_his_first_outfit()
    {
        using Play play = Menu.Open();
        foreach (ProductInfo product in Game.contentManager.AllProductsInfo)
            product.CanDropInLootbox = product.ProductId == "skin.Ded_0";
        Manager.GetInfo("Epic").RouletteConfig.ProductChance = 1;
        Show(play, "Epic");
        play.Hold(Key.Space, 0.1);
        Until(play, LootboxScreenState.Opened, each: static () => { });
        play.Wait(1.5);
        Assert.Equal("Outfit: Wizard", Screen!.Prize.NameText.Text.Text);
        play.Hold(Key.Space, 0.1);
        ProductData wizard = Game.DataController.GetProductData("skin.Ded_0")!;
        Assert.Equal((ShopProductState.Unlocked, true, 1), (wizard.State, wizard.IsNew, EconomyManager.Inst.NewProductsCountInShop));
        Assert.Equal((SkinType.Ded_0, "skin.Ded_0"), (Game.DataController.GetEquipedSkin().GetFirstSkinType(), Game.DataController.GetShopData(ProductType.Skin)!.SelectedProducts.Single()));
    }

    [Fact]
    public void An_ad_doubles_money_once_if_it_is_watched_to_its_end()
    {
        using Play play = Menu.Open();
        var ads = (Ads)(AdManager.Inst = new Ads());
        OnlyMoney();
        Show(play, "Common");
        play.Hold(Key.Space, 0.1);
        Until(play, LootboxScreenState.Opened, each: static () => { });
        play.Wait(1.5);
        int amount = ((RewardCurrency)Screen!.Reward!).Amount;
        foreach (AdShowResponseType answer in new[] { AdShowResponseType.None, AdShowResponseType.Success })
        {
            play.Tap("×2");
            play.Tap("×2");
            Assert.Equal(0, Money);
            ads.Close(answer);
            play.Frames(1);
            play.Tap(Screen.CloseButton.Object.Position);   // once more where he has closed it
        }
        Assert.Equal((2 * amount, 2), (Money, ads.Shown));
    }

    /// <summary>He opened the box with the same key.</summary>
    [Fact]
    public void The_main_key_takes_what_came_out_without_an_ad()
    {
        using Play play = Menu.Open();
        var ads = (Ads)(AdManager.Inst = new Ads());
        OnlyMoney();
        Show(play, "Common");
        play.Hold(Key.Space, 0.1);
        Until(play, LootboxScreenState.Opened, each: static () => { });
        play.Wait(1.5);
        play.Hold(Key.Space, 0.1);
        Assert.Equal((((RewardCurrency)Screen!.Reward!).Amount, 0), (Money, ads.Shown));
    }

    [Fact]
    public void Without_a_free_opening_it_costs_an_ad_or_is_left_where_it_is()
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
        Until(play, LootboxScreenState.Opened, each: static () => { });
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

    static void Show(Play play, string id)
    {
        Manager.TryAddLootbox(id, instantUnlock: true);
        Manager.Claim(Manager.Get(0)!);
        play.Wait(0.5);
    }

    /// <summary>So that the prize can be counted.</summary>
    static void OnlyMoney()
    {
        foreach (var lootbox in Game.contentManager.LootboxInfos)
        {
            lootbox.RouletteConfig.ProductChance = -1;
            lootbox.RouletteConfig.Currencies.RemoveAll(static drop => drop.Type != CurrencyType.Money);
        }
    }

    static void Until(Play play, LootboxScreenState state, Action each)
    {
        for (double end = Clock.RealNow + 8; Screen!.ScreenState.Value != state; each())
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

        public void Close(AdShowResponseType answer) => _showing.SetResult(new(answer));
    }
}
