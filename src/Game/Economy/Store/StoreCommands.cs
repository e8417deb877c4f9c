using Mirevale.Economy.Store.Sections;

namespace Mirevale.Economy.Store;

/// <summary>What scripts can ask of the store and do there.</summary>
static class StoreCommands
{
    /// <summary>None, Fetching or Ready.</summary>
    [Probe("store.state")]
    static StoreConfigState State => StoreManager.inst.ConfigState.Value;

    /// <summary>What its section gives for an ad: WatchAdsMoney, or EarnCoins. The script goes on during the film.</summary>
    [Command("store.get")]
    static void Get(string section) => (StoreManager.inst.Sections.FirstOrDefault(each => each.BaseDescription.SectionId == section) switch
    {
        StoreSectionController_WatchAds present => present.Claim(App.Size / 2),
        StoreSectionController_EarnCoins coins => coins.Claim(),
        _ => throw new PlayFailedException($"The store has no section {section}."),
    }).Forget();
}
