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

    /// <summary>The player has 60 and can earn another 150 by watching an ad.</summary>
    [Theory]
    [InlineData(200, true, true)]
    [InlineData(211, true, false)]
    [InlineData(200, false, false)]
    public void Gift_is_offered_if_the_player_can_almost_afford_something(int price, bool isReady, bool isGiftOffered)
    {
        using Play play = Menu.Open();
        TestAds.Install();
        EconomyManager.Inst.Add(new(CurrencyType.Money, 60));
        if (!isReady)
            StoreManager.inst.GetSectionController<StoreSectionController_WatchAds>()!.Data.ResetTime = Clock.UtcNow.AddMinutes(5);
        BuyResult Buy() => play.WaitForResult(EconomyManager.Inst.TryBuy(new(CurrencyType.Money, price), new())).Result;
        Assert.Equal(BuyResult.Failed, Buy());
        play.Wait(0.5);
        Assert.Equal((isGiftOffered, !isGiftOffered), (Find<NotEnoughCurrencyScreen>() != null, Find<MessageScreen>() != null));
        if (!isGiftOffered)
            return;
        Find<NotEnoughCurrencyScreen>()!.AdButton.Click();
        play.Until(static () => Find<NotEnoughCurrencyScreen>() == null);
        Assert.Equal((BuyResult.Success, 10), (Buy(), Money));
    }

    [Fact]
    public void Red_dot_disappears_once_the_player_has_opened_the_store()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Menu.Open();
        play.Until(static () => StoreManager.inst.CanOpenNow);
        List<CurrencyText> counters = [];
        MainMenuCanvas.inst!.Object.GetAllInChildren(counters);
        Assert.Equal([(CurrencyType.Money, true, false), (CurrencyType.Gems, false, false), (CurrencyType.Coins, true, true)], GetCounters());
        play.Wait(0.2);
        counters[0].Button.Click();
        play.Until(static () => Find<StoreScreen>() != null);
        play.Wait(0.5);
        Assert.Equal(1, Find<StoreScreen>()!.Tabs.SelectedIndex.Value);
        Assert.DoesNotContain(GetCounters(), static counter => counter.Dot);
        Game.RemoteConfigs.Merge("Ads", new() { ["Enabled"] = false });
        Assert.Equal([CurrencyType.Coins], GetCounters().Where(static counter => counter.Plus).Select(static counter => counter.Item1));   // inviting friends still earns coins

        IEnumerable<(CurrencyType, bool Plus, bool Dot)> GetCounters() => counters.Select(static counter => (counter.CurrencyType, counter.PlusIcon.Active, counter.Notification.Root.Object.Active));
    }

    [Fact]
    public void Store_never_asks_for_an_ad_if_there_are_none()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Menu.Open();
        play.Until(static () => StoreManager.inst.CanOpenNow);
        TestAds.Install().AreEnabled = false;
        play.Wait(Game.Inst.TryOpenStore(new()));
        play.Wait(0.5);
        List<StoreSectionDrawer> sections = [];
        Find<StoreScreen>()!.Object.GetAllInChildren(sections);
        var coins = (StoreSectionDrawer_EarnCoins)Assert.Single(sections);
        Assert.Equal((false, true), (coins.Steps.ActiveInScene, coins.OtherSources.ActiveInScene));
    }
}
