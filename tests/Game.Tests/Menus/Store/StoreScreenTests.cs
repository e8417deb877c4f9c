using Mirevale.Economy;
using Mirevale.Economy.Currencies;
using Mirevale.Economy.Store;
using Mirevale.Economy.Store.Sections;
using Mirevale.Menus.Main;
using Mirevale.Menus.Store;
using Mirevale.Tests.Online;
using Mirevale.Tests.Services.Ads;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Menus.Store;

public class StoreScreenTests
{
    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    static T? Find<T>() where T : UIContainer => ScreenManager.inst.TryGetScreen(typeof(T), out UIContainer? screen) ? (T)screen! : null;

    /// <summary>He has 60, and 150 can be had for a film.</summary>
    [Theory]
    [InlineData(200, true, true)]
    [InlineData(211, true, false)]
    [InlineData(200, false, false)]
    public void Who_lacks_little_is_helped_out_and_can_buy_then(int price, bool isReady, bool isHelped)
    {
        using Play play = Menu.Open();
        TestAds.Begin();
        EconomyManager.Inst.Add(new(CurrencyType.Money, 60));
        if (!isReady)
            StoreManager.inst.GetSectionController<StoreSectionController_WatchAds>()!.Data.ResetTime = Clock.UtcNow.AddMinutes(5);
        BuyResult Buy() => play.Result(EconomyManager.Inst.TryBuy(new(CurrencyType.Money, price), new())).Result;
        Assert.Equal(BuyResult.Failed, Buy());
        play.Wait(0.5);
        Assert.Equal((isHelped, !isHelped), (Find<NotEnoughCurrencyScreen>() != null, Find<MessageScreen>() != null));
        if (!isHelped)
            return;
        Find<NotEnoughCurrencyScreen>()!.AdButton.Click();
        play.Until(static () => Find<NotEnoughCurrencyScreen>() == null);
        Assert.Equal((BuyResult.Success, 10), (Buy(), Money));
    }

    [Fact]
    public void The_red_dot_goes_when_he_has_looked_into_the_store()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Menu.Open();
        play.Until(static () => StoreManager.inst.CanOpenNow);
        List<CurrencyText> counters = [];
        MainMenuCanvas.inst!.Object.GetAllInChildren(counters);
        Assert.Equal([(CurrencyType.Money, true, false), (CurrencyType.Gems, false, false), (CurrencyType.Coins, true, true)], See());
        play.Wait(0.2);
        counters[0].Button.Click();
        play.Until(static () => Find<StoreScreen>() != null);
        play.Wait(0.5);
        Assert.Equal(1, Find<StoreScreen>()!.Tabs.SelectedIndex.Value);
        Assert.DoesNotContain(See(), static counter => counter.Dot);
        Game.RemoteConfigs.Merge("Ads", new() { ["Enabled"] = false });
        Assert.Equal([CurrencyType.Coins], See().Where(static counter => counter.Plus).Select(static counter => counter.Item1));   // friends can be invited

        IEnumerable<(CurrencyType, bool Plus, bool Dot)> See() => counters.Select(static counter => (counter.CurrencyType, counter.PlusIcon.Active, counter.Notification.Root.Object.Active));
    }

    [Fact]
    public void Without_ads_nothing_in_the_store_asks_for_one()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Menu.Open();
        play.Until(static () => StoreManager.inst.CanOpenNow);
        TestAds.Begin().AreThere = false;
        play.Wait(Game.Inst.TryOpenStore(new()));
        play.Wait(0.5);
        List<StoreSectionDrawer> sections = [];
        Find<StoreScreen>()!.Object.GetAllInChildren(sections);
        var coins = (StoreSectionDrawer_EarnCoins)Assert.Single(sections);
        Assert.Equal((false, true), (coins.Steps.ActiveInScene, coins.OtherSources.ActiveInScene));
    }
}
