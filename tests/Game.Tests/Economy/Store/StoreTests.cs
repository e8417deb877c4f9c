using Korvo.Ads.Core;
using Mirevale.Economy;
using Mirevale.Economy.Store;
using Mirevale.Economy.Store.Sections;
using Mirevale.Tests.Services.Ads;
using Mirevale.Tests.Ui.Screens;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Economy.Store;

public class StoreTests
{
    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    /// <summary>The store section that pays players for watching an ad, once an hour.</summary>
    static StoreSectionController_WatchAds AdReward => StoreManager.inst.GetSectionController<StoreSectionController_WatchAds>()!;

    static int MinutesLeft => (int)Math.Round((AdReward.ResetTime - Clock.UtcNow).TotalMinutes);

    [Theory]
    [InlineData(AdShowResponseType.Success, 150)]
    [InlineData(AdShowResponseType.None, 0)]
    [InlineData(AdShowResponseType.Error, 0)]
    public void Double_clicks_show_one_ad_and_only_completed_ads_are_rewarded(AdShowResponseType response, int expectedMoney)
    {
        using Play play = Menu.Open();
        TestAds ads = TestAds.Install();
        ads.Response = response;
        Task<bool> first = AdReward.Claim(default), second = AdReward.Claim(default);
        play.Wait(Task.WhenAll(first, second));
        Assert.Equal((1, expectedMoney, expectedMoney == 0), (ads.RequestCount, Money, AdReward.IsReady));
    }

    [Fact]
    public void Ad_reward_is_locked_for_one_hour_despite_restarts_and_clock_changes()
    {
        using var folder = new TemporaryDataFolder();
        using (Play play = Start())
        {
            TestAds.Install();
            play.Wait(AdReward.Claim(default));
            Assert.Equal((false, 60), (AdReward.IsReady, MinutesLeft));
        }
        using Play next = Start();
        Assert.Equal((150, false), (Money, AdReward.IsReady));
        Clock.DateOffset += TimeSpan.FromMinutes(20);
        Assert.Equal(40, MinutesLeft);
        Clock.DateOffset -= TimeSpan.FromDays(400);
        Assert.Equal((false, 60), (AdReward.IsReady, MinutesLeft));
        Clock.DateOffset += TimeSpan.FromMinutes(61);
        Assert.True(AdReward.IsReady);
    }

    [Fact]
    public void Broken_store_sections_do_not_affect_others()
    {
        using Play play = Menu.Open();
        Game.Data.Store.Sections.Clear();
        Game.Data.Store.Sections.Add(new StoreSectionData_EarnCoins { SectionId = "Money" });
        Game.RemoteConfigs.Merge("Store", new() { ["Sections"] = new JArray { Section("Money"), Section("Box") } });
        play.AllowError("Failed to create section controller with id 'Money'!");
        var store = new StoreManager();
        store.Init();
        Assert.Equal(["Box"], store.Sections.Select(static section => section.BaseDescription.SectionId));
        Assert.Contains(Game.Data.Store.Sections, static saved => saved is StoreSectionData_WatchAds { SectionId: "Box", IsReady: true });
    }

    /// <summary>Starts the game with the existing save.</summary>
    static Play Start()
    {
        Play play = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true });
        play.Until(static () => Game.gameMode is { IsRunning: true });
        return play;
    }

    static JObject Section(string id) => new() { ["SectionId"] = id, ["Type"] = "WatchAds" };
}
