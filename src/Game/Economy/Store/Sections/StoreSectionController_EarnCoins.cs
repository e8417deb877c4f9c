using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Services.Ads;

namespace Mirevale.Economy.Store.Sections;

/// <summary>Lets the player earn coins by watching ads, with a new series of rewards each day (UTC). The server pays them out.</summary>
public class StoreSectionController_EarnCoins(StoreSectionData_EarnCoins data, StoreSectionDescription_EarnCoins description)
    : StoreSectionController<StoreSectionData_EarnCoins, StoreSectionDescription_EarnCoins>(data, description)
{
    /// <summary>An ad the player has watched, but the server hasn't rewarded yet. Retries use the same key, so the player is only rewarded once.</summary>
    (string Key, int Step)? _pendingClaim;
    bool _isClaiming, _didPostInit;

    /// <summary>Whether the player can claim the next reward without watching another ad.</summary>
    public bool HasWatchedAd => _pendingClaim?.Step >= DailyIndex;   // if the index has moved on, the server has paid, even though its response got lost

    /// <summary>Whether the section has anything to offer. Players earn coins with ads or, on someone else's server, by inviting friends.</summary>
    public override bool ShouldDraw => AdManager.Inst.HasAds || !ServerChoice.IsOwnServer;

    public DailyCoinsStep[] Steps => StoreManager.inst.StoreConfig.DailyCoins?.Steps ?? [];

    /// <summary>The index of the next reward to claim today.</summary>
    public int DailyIndex => Math.Max(0, PlayerProgress.DailyCoinsIndex);

    public bool IsCompleted => DailyIndex >= Steps.Length;

    public static DateTime NextCoinsTime => Clock.UtcNow.Date.AddDays(1);

    static ProgressModel PlayerProgress => Client.PlayerManager.Current!.Progress ??= new();

    static Client Client => Network.ApiClient!;

    /// <summary>Restarts the series of rewards if the saved progress is from another day.</summary>
    public void PostInit()
    {
        int today = GameUtils.GetCurrentDayIndex();
        if (!_didPostInit && PlayerProgress.DailyCoinsDay != today)
            (PlayerProgress.DailyCoinsIndex, PlayerProgress.DailyCoinsDay) = (0, today);
        _didPostInit = true;   // from now on, the server decides when a new day begins, because its clock may differ
    }

    public int GetCoinsRewardForDay(int day) => Steps.ElementAtOrDefault(day)?.Amount ?? 0;

    /// <summary>Claims the next reward after an ad. If the server doesn't respond, the player can retry without watching another ad.</summary>
    public async Task Claim()
    {
        if (_isClaiming || IsCompleted || !Network.MakeSureIsLogged(new(MFormat.FeatureName("EarnCoins"))))
            return;
        _isClaiming = true;
        using var claimGuard = new DisposableAction(() => _isClaiming = false);
        if (!HasWatchedAd)
        {
            if (!await AdManager.Inst.ShowRewarded(AdPlacement.DailyCoins))
                return;
            _pendingClaim = ($"{Guid.NewGuid()}", DailyIndex);
        }
        if (!(await Client.TestReward(new() { Currency = "DailyCoins", Amount = 1 }, new() { IdempotencyKey = _pendingClaim!.Value.Key })).ResponseSuccess)
            return;
        _pendingClaim = null;
        await Client.SyncCoinsAndProgress(drawCoins: true);
    }
}
