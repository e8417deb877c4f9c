using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Services.Ads;

namespace Mirevale.Economy.Store.Sections;

/// <summary>A ladder of coins for each day, by UTC. The server keeps and pays them: an ad earns the next step.</summary>
public class StoreSectionController_EarnCoins(StoreSectionData_EarnCoins data, StoreSectionDescription_EarnCoins description)
    : StoreSectionController<StoreSectionData_EarnCoins, StoreSectionDescription_EarnCoins>(data, description)
{
    /// <summary>What the server is to pay for an ad that was watched: it is asked again by the same key until it answers.</summary>
    (string Key, int Step)? _earned;
    bool _isClaiming, _didPostInit;

    /// <summary>The next claim needs no ad.</summary>
    public bool IsEarned => _earned?.Step >= DailyIndex;   // else it was paid, and only the answer got lost

    /// <summary>Without ads there are no steps, and on his own server the player has nobody to invite.</summary>
    public override bool ShouldDraw => AdManager.Inst.HasAds || !ServerChoice.IsOwn;

    public DailyCoinsStep[] Steps => StoreManager.inst.StoreConfig.DailyCoins?.Steps ?? [];

    /// <summary>The next step to earn today.</summary>
    public int DailyIndex => Math.Max(0, PlayerProgress.DailyCoinsIndex);

    public bool IsCompleted => DailyIndex >= Steps.Length;

    /// <summary>In UTC.</summary>
    public static DateTime NextCoinsTime => Clock.UtcNow.Date.AddDays(1);

    static ProgressModel PlayerProgress => Client.PlayerManager.Current!.Progress ??= new();

    static Client Client => Network.ApiClient!;

    /// <summary>A new day begins with the first step, until the server says otherwise.</summary>
    public void PostInit()
    {
        int today = GameUtils.GetCurrentDayIndex();
        if (!_didPostInit && PlayerProgress.DailyCoinsDay != today)
            (PlayerProgress.DailyCoinsIndex, PlayerProgress.DailyCoinsDay) = (0, today);
        _didPostInit = true;   // from now on the server is asked, whose clock may differ
    }

    public int GetCoinsRewardForDay(int day) => Steps.ElementAtOrDefault(day)?.Amount ?? 0;

    /// <summary>One ad, one step. If the server doesn't answer, the next claim needs no other ad.</summary>
    public async Task Claim()
    {
        if (_isClaiming || IsCompleted || !Network.MakeSureIsLogged(new(MFormat.FeatureName("EarnCoins"))))
            return;
        _isClaiming = true;
        using var end = new DisposableAction(() => _isClaiming = false);
        if (!IsEarned)
        {
            if (!await AdManager.Inst.ShowRewarded(AdPlacement.DailyCoins))
                return;
            _earned = ($"{Guid.NewGuid()}", DailyIndex);
        }
        if (!(await Client.TestReward(new() { Currency = "DailyCoins", Amount = 1 }, new() { IdempotencyKey = _earned!.Value.Key })).ResponseSuccess)
            return;
        _earned = null;
        await Client.SyncCoinsAndProgress(drawCoins: true);
    }
}
