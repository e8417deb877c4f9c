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

    /// <summary>The money of every hour.</summary>
    static StoreSectionController_WatchAds Present => StoreManager.inst.GetSectionController<StoreSectionController_WatchAds>()!;

    static int Wait => (int)Math.Round((Present.ResetTime - Clock.UtcNow).TotalMinutes);

    [Theory]
    [InlineData(AdShowResponseType.Success, 150)]
    [InlineData(AdShowResponseType.None, 0)]
    [InlineData(AdShowResponseType.Error, 0)]
    public void Two_presses_are_one_film_and_only_a_whole_one_pays(AdShowResponseType answer, int pays)
    {
        using Play play = Menu.Open();
        TestAds ads = TestAds.Begin();
        ads.Answer = answer;
        Task<bool> first = Present.Claim(default), second = Present.Claim(default);
        play.Wait(Task.WhenAll(first, second));
        Assert.Equal((1, pays, pays == 0), (ads.Asked, Money, Present.IsReady));
    }

    [Fact]
    public void It_is_locked_for_an_hour_also_after_a_restart_and_never_longer_however_the_clock_is_set()
    {
        using var folder = new PlayerFolder();
        using (Play play = Go())
        {
            TestAds.Begin();
            play.Wait(Present.Claim(default));
            Assert.Equal((false, 60), (Present.IsReady, Wait));
        }
        using Play next = Go();
        Assert.Equal((150, false), (Money, Present.IsReady));
        Clock.DateOffset += TimeSpan.FromMinutes(20);
        Assert.Equal(40, Wait);
        Clock.DateOffset -= TimeSpan.FromDays(400);
        Assert.Equal((false, 60), (Present.IsReady, Wait));
        Clock.DateOffset += TimeSpan.FromMinutes(61);
        Assert.True(Present.IsReady);
    }

    [Fact]
    public void A_section_that_cant_be_built_is_missing_alone()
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

    /// <summary>With what is saved.</summary>
    static Play Go()
    {
        Play play = Play.Start(new StartOptions { Data = Files.Data, DeveloperMode = true });
        play.Until(static () => Game.gameMode is { IsRunning: true });
        return play;
    }

    static JObject Section(string id) => new() { ["SectionId"] = id, ["Type"] = "WatchAds" };
}
