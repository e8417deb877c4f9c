using Microsoft.AspNetCore.Http;
using Mirevale.Economy;
using Mirevale.Economy.Store;
using Mirevale.Economy.Store.Sections;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Tests.Online;
using Mirevale.Tests.Services.Ads;
using Mirevale.Tests.Ui.Screens;

namespace Mirevale.Tests.Economy.Store;

/// <summary>Tests the coins players can earn every day. New accounts start with 10.</summary>
public class DailyCoinsTests
{
    static int Coins => EconomyManager.Inst.Get(CurrencyType.Coins).Amount;

    static StoreSectionController_EarnCoins Section => StoreManager.inst.GetSectionController<StoreSectionController_EarnCoins>()!;

    [Fact]
    public void Five_ads_per_day_earn_75_coins()
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(isPrivate: true);
        using (Play play = Start())
        {
            TestAds ads = TestAds.Install();
            List<int> coins = [];
            for (int ad = 0; ad < 6; ad++)
            {
                play.Wait(Task.WhenAll(Section.Claim(), Section.Claim()));
                coins.Add(Coins);
            }
            Assert.Equal([20, 30, 45, 60, 85, 85], coins);
            Assert.Equal((true, 5), (Section.IsCompleted, ads.RequestCount));
        }
        using Play next = Start();
        TestAds.Install();
        Assert.True(Section.IsCompleted);
        Clock.DateOffset += StoreSectionController_EarnCoins.NextCoinsTime - Clock.UtcNow;
        next.Wait(Network.ApiClient!.SyncCoinsAndProgress(drawCoins: true));
        Assert.Equal(0, Section.DailyIndex);
        next.Wait(Section.Claim());
        Assert.Equal((95, 1), (Coins, Section.DailyIndex));
    }

    /// <param name="isServerDown">If false, the server pays out the coins, but its response gets lost.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Unconfirmed_claims_can_be_repeated_without_another_ad(bool isServerDown)
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Start();
        TestAds ads = TestAds.Install();
        server.Intercept = async (call, next) =>
        {
            bool isLost = isServerDown || call.Request.Path == "/" + ApiPaths.AdsTestRewarded;
            if (isLost)
                call.Response.Body = Stream.Null;
            if (!isServerDown)
                await next(call);
            if (isLost)
                call.Abort();
        };
        play.AllowError("Api");
        play.Wait(Section.Claim());
        play.Wait(20);
        Assert.Equal((10, true), (Coins, Section.HasWatchedAd));

        server.Intercept = static (call, next) => next(call);
        play.Until(static () => InternetChecker.Inst.IsConnected.Value, within: 60);
        play.Wait(Section.Claim());
        Assert.Equal((20, 1, false, 1), (Coins, Section.DailyIndex, Section.HasWatchedAd, ads.RequestCount));
    }

    [Fact]
    public void Store_opens_after_the_first_valid_response()
    {
        using var server = new TestServer(isPrivate: true);
        server.Intercept = static (call, next) => call.Request.Path == "/config" ? call.Response.WriteAsync("{ \"Value\": 7 }") : next(call);
        using Play play = Menu.Open();
        play.AllowError("StoreConfig failed to fetch");
        play.AllowError("config");
        play.Wait(6);
        Assert.False(StoreManager.inst.CanOpenNow);
        server.Intercept = static (call, next) => next(call);
        play.Until(() => StoreManager.inst.CanOpenNow, within: 10);
    }

    static Play Start()
    {
        Play play = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true });
        play.Until(static () => Game.gameMode is { IsRunning: true } && Network.ApiClient!.IsFullAccount && StoreManager.inst.CanOpenNow);
        return play;
    }
}
