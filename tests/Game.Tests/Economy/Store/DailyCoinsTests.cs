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

/// <summary>A new account has 10 coins.</summary>
public class DailyCoinsTests
{
    static int Coins => EconomyManager.Inst.Get(CurrencyType.Coins).Amount;

    static StoreSectionController_EarnCoins Section => StoreManager.inst.GetSectionController<StoreSectionController_EarnCoins>()!;

    [Fact]
    public void Five_films_a_day_are_75_coins()
    {
        using var folder = new PlayerFolder();
        using var server = new TestServer(isPrivate: true);
        using (Play play = Begin())
        {
            TestAds ads = TestAds.Begin();
            List<int> coins = [];
            for (int film = 0; film < 6; film++)
            {
                play.Wait(Task.WhenAll(Section.Claim(), Section.Claim()));
                coins.Add(Coins);
            }
            Assert.Equal([20, 30, 45, 60, 85, 85], coins);
            Assert.Equal((true, 5), (Section.IsCompleted, ads.Asked));
        }
        using Play next = Begin();
        TestAds.Begin();
        Assert.True(Section.IsCompleted);
        Clock.DateOffset += StoreSectionController_EarnCoins.NextCoinsTime - Clock.UtcNow;
        next.Wait(Network.ApiClient!.SyncCoinsAndProgress(drawCoins: true));
        Assert.Equal(0, Section.DailyIndex);
        next.Wait(Section.Claim());
        Assert.Equal((95, 1), (Coins, Section.DailyIndex));
    }

    /// <param name="isDead">Else it has paid, and its answer is lost.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void When_no_answer_comes_the_next_press_pays_without_another_film(bool isDead)
    {
        using var folder = new PlayerFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Begin();
        TestAds ads = TestAds.Begin();
        server.Trouble = async (call, next) =>
        {
            bool isHit = isDead || call.Request.Path == "/" + ApiPaths.AdsTestRewarded;
            if (isHit)
                call.Response.Body = Stream.Null;
            if (!isDead)
                await next(call);
            if (isHit)
                call.Abort();
        };
        play.AllowError("Api");
        play.Wait(Section.Claim());
        play.Wait(20);
        Assert.Equal((10, true), (Coins, Section.IsEarned));

        server.Trouble = static (call, next) => next(call);
        play.Until(static () => InternetChecker.Inst.IsConnected.Value, within: 60);
        play.Wait(Section.Claim());
        Assert.Equal((20, 1, false, 1), (Coins, Section.DailyIndex, Section.IsEarned, ads.Asked));
    }

    [Fact]
    public void The_store_opens_once_the_server_has_given_a_readable_answer()
    {
        using var server = new TestServer(isPrivate: true);
        server.Trouble = static (call, next) => call.Request.Path == "/config" ? call.Response.WriteAsync("{ \"Value\": 7 }") : next(call);
        using Play play = Menu.Open();
        play.AllowError("StoreConfig failed to fetch");
        play.AllowError("config");
        play.Wait(6);
        Assert.False(StoreManager.inst.CanOpenNow);
        server.Trouble = static (call, next) => next(call);
        play.Until(() => StoreManager.inst.CanOpenNow, within: 10);
    }

    static Play Begin()
    {
        Play play = Play.Start(new StartOptions { Data = Files.Data, DeveloperMode = true });
        play.Until(static () => Game.gameMode is { IsRunning: true } && Network.ApiClient!.IsFullAccount && StoreManager.inst.CanOpenNow);
        return play;
    }
}
