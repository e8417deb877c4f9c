using Engine;
using Korvo.Ads.Core;
using Mirevale.Economy;
using Mirevale.Economy.Store;
using Mirevale.Economy.Store.Sections;
using Mirevale.Services.Ads;

namespace Bench;

/// <summary>Ends the game by force, again and again, when films end in the store. Each present that is locked must have been given, and no other.</summary>
class StoreKills : IBench
{
    const int Rounds = 100, Presents = 5000, Pay = 10;

    const string Ready = "presents for as many locks";

    public string Budget => Ready;

    public void Run()
    {
        if (GameBeside.FindData() is { } data)
        {
            ClaimForEver(data);
            return;
        }
        string last = GameBeside.KillOften(this, Rounds, Ready);
        Console.WriteLine($"{Rounds} kills, {last}");
    }

    static void ClaimForEver(string data)
    {
        using Play play = Repository.StartGame(new() { Data = data });
        AdManager.Inst = new Ads();
        Mirevale.Core.Game.Config<StoreRemoteConfig>().Sections = [.. Enumerable.Range(0, Presents).Select(static i => new StoreSectionDescription_WatchAds
        {
            SectionId = $"{i}", Type = StoreSectionType.WatchAds, SecondsToReset = int.MaxValue, AdPlacement = "", Reward = new RewardCurrency(new(CurrencyType.Money, Pay)),
        })];
        var store = new StoreManager();
        store.Init();
        StoreSectionController_WatchAds[] presents = [.. store.Sections.Cast<StoreSectionController_WatchAds>()];
        int locked = presents.Count(static present => !present.IsReady), money = EconomyManager.Inst.Get(CurrencyType.Money).Amount;
        if (money != locked * Pay)
            throw new InvalidDataException($"{locked} are locked, and {money} money was given");
        Console.WriteLine($"{locked} {Ready}");
        foreach (StoreSectionController_WatchAds present in presents.Where(static present => present.IsReady))
        {
            present.Claim(default).Forget();
            play.Frames(1);
        }
    }

    class Ads : AdManager
    {
        public override Task<AdShowResponse> Show(string adType, string placement) => Task.FromResult(new AdShowResponse(AdShowResponseType.Success));
    }
}
