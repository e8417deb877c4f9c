using Mirevale.Progression.Lootboxes;
using Mirevale.Services.Ads;

namespace Mirevale.Gameplay;

public partial class GameSystem
{
    Task<bool>? _mysteryBoxAd;

    /// <summary>Shows an ad, then opens the mystery box. If the player has started the level by then, the reward waits in the menu.</summary>
    internal async Task OnClickMysteryBox()
    {
        if (_mysteryBoxAd is { IsCompleted: false })
            return;
        Game.Analytics.LogEvent("MysteryBox_Click");
        _mysteryBoxAd = AdManager.Inst.ShowRewarded(AdPlacement.Default);
        if (!await _mysteryBoxAd)
            return;
        Game.Analytics.LogEvent("MysteryBox_Claim");
        LootboxManager.inst.GiveAndOpenLootbox(MRandom.RandomWeight(Game.Config<LevelMysteryBoxRemoteConfig>().Entries)!.LootboxId!);
        if (this.Exists() && State == GameState.BeforeGameplay)
            levelController.DestroyMysteryBox();
    }
}
