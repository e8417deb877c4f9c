using Mirevale.Economy.Store.Sections;

namespace Mirevale.Economy.Store;

/// <summary>Script commands for the store.</summary>
static class StoreCommands
{
    [Probe("store.state")]
    static StoreConfigState State => StoreManager.inst.ConfigState.Value;

    /// <summary>Claims a store section's reward, e.g. WatchAdsMoney or EarnCoins. The script continues while the ad is playing.</summary>
    [Command("store.claim")]
    static void Claim(string section) => (StoreManager.inst.Sections.FirstOrDefault(candidate => candidate.BaseDescription.SectionId == section) switch
    {
        StoreSectionController_WatchAds watchAds => watchAds.Claim(App.Size / 2),
        StoreSectionController_EarnCoins earnCoins => earnCoins.Claim(),
        _ => throw new PlayFailedException($"The store has no section {section}."),
    }).Forget();
}
