using Engine;
using Korvo.Ads.Core;
using Mirevale.Economy;
using Mirevale.Economy.Store;
using Mirevale.Economy.Store.Sections;
using Mirevale.Services.Ads;

namespace Bench;

/// <summary>Repeatedly kills the game while it claims gifts for watching ads. Every gift marked as claimed must have been given, and no others.</summary>
class StoreGiftCrashBenchmark : IBenchmark
{
    const int Rounds = 100, GiftCount = 5000, RewardAmount = 10;
    const string ReadyMessage = "gifts claimed, each paid exactly once";

    public string Budget => ReadyMessage;

    public void Run()
    {
        if (BenchmarkGame.GetDataFolder() is { } data)
        {
            ClaimGifts(data);
            return;
        }
        string lastLine = BenchmarkGame.KillRepeatedly(this, Rounds, ReadyMessage);
        Console.WriteLine($"{Rounds} kills, {lastLine}");
    }

    static void ClaimGifts(string data)
    {
        using Play play = GameSetup.StartGame(new() { DataFolder = data });
        AdManager.Inst = new InstantAds();
        Mirevale.Core.Game.Config<StoreRemoteConfig>().Sections = [.. Enumerable.Range(0, GiftCount).Select(static i => new StoreSectionDescription_WatchAds
        {
            SectionId = $"{i}", Type = StoreSectionType.WatchAds, SecondsToReset = int.MaxValue, AdPlacement = "", Reward = new RewardCurrency(new(CurrencyType.Money, RewardAmount)),
        })];
        var store = new StoreManager();
        store.Init();
        StoreSectionController_WatchAds[] gifts = [.. store.Sections.Cast<StoreSectionController_WatchAds>()];
        int locked = gifts.Count(static gift => !gift.IsReady), money = EconomyManager.Inst.Get(CurrencyType.Money).Amount;
        if (money != locked * RewardAmount)
            throw new InvalidDataException($"{locked} gifts are marked as claimed, but {money} money was paid");
        Console.WriteLine($"{locked} {ReadyMessage}");
        foreach (StoreSectionController_WatchAds gift in gifts.Where(static gift => gift.IsReady))
        {
            gift.Claim(default).Forget();
            play.Frames(1);
        }
    }

    class InstantAds : AdManager
    {
        public override Task<AdShowResponse> Show(string adType, string placement) => Task.FromResult(new AdShowResponse(AdShowResponseType.Success));
    }
}
