using Mirevale.Data.AssetRefs;
using Mirevale.Menus.Levels;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Economy.Inbox;

/// <summary>Fetches the player's rewards and messages from the server, and claims the rewards. Neither list is saved locally.</summary>
public class InboxManager : Component
{
    const double FetchInterval = 60;   // seconds, real time

    /// <summary>The maximum number of messages; any others are ignored. Adding a message recounts all messages, so too many would freeze the game.</summary>
    const int MaxMessages = 500;

    const int MaxPollAttempts = 2;
    const double PollInterval = 1;   // seconds, real time

    public static InboxManager Inst;

    readonly EngineLogger _log = new("InboxManager");
    double _nextFetchTime;
    int? _playerId;

    /// <summary>Whether the server hasn't confirmed the latest claim yet. The request may have got lost.</summary>
    bool _isClaimUnconfirmed;

    public ReactiveList<RewardDto> UnclaimedRewards { get; } = new();
    public ReactiveList<ServerMessageDto> ServerMessages { get; } = new();

    /// <summary>The number of unclaimed rewards and unread messages.</summary>
    public MReactiveProperty<int> InboxNotificationNumber { get; } = new(0);

    public int UnreadMessagesCount => ServerMessages.List.Count(static message => !message.IsRead);

    static Client Client => Network.ApiClient!;

    [Probe("inbox.count")]
    static int NotificationCount => Inst.InboxNotificationNumber.Value;

    public void Init()
    {
        Inst = this;
        UnclaimedRewards.Subscribe(_ => CalculateInboxNotificationNumber(), callAddEventOnExistingElements: false);
        ServerMessages.Subscribe(_ => CalculateInboxNotificationNumber(), callAddEventOnExistingElements: false);
        this.Observe(Game.Localization.OnLanguageChanged, () =>
        {
            _nextFetchTime = 0;   // messages arrive in the player's language, so fetch them again
            FetchIfDue();
        });
    }

    public void CalculateInboxNotificationNumber() => InboxNotificationNumber.Value = UnclaimedRewards.Count + UnreadMessagesCount;

    /// <summary>Fetches rewards and messages in the background, at most once a minute. Fetches immediately if a different player has signed in.</summary>
    public void FetchIfDue()
    {
        if (_playerId != Client.PlayerManager.Current?.Id)
        {
            (_playerId, _nextFetchTime) = (Client.PlayerManager.Current?.Id, 0);
            UnclaimedRewards.Clear();
            ServerMessages.Clear();
        }
        if (Client.IsFullAccount && Clock.Uptime >= _nextFetchTime)
            FetchAll(isUserInitiated: false).Forget();
    }

    /// <summary>Retries an unconfirmed claim, or checks for new rewards and messages. Does nothing outside the main menu.</summary>
    public void Poll()
    {
        if (!Game.IsMenu || !Client.IsFullAccount || !InternetChecker.Inst.IsConnected.Value)
            return;
        if (_isClaimUnconfirmed)
            FetchRewards(isUserInitiated: false).Forget();
        else if (ScreenManager.inst.HasNoScreensExcept<LevelsPanel>())   // the inbox screen does its own fetching
            FetchIfDue();
    }

    /// <summary>Fetches rewards and messages immediately, no matter how recent the last fetch was.</summary>
    public Task FetchAll(bool isUserInitiated = true)
    {
        _nextFetchTime = Clock.Uptime + FetchInterval;
        return Task.WhenAll(FetchRewards(isUserInitiated), FetchServerMessages(isUserInitiated));
    }

    /// <summary>Fetches the unclaimed rewards and returns whether there are new ones. Keeps the current list if the server doesn't respond.</summary>
    public async Task<bool> FetchRewards(bool isUserInitiated = true)
    {
        int previousCount = UnclaimedRewards.Count;
        if ((await Client.FetchRewards(new(), isUserInitiated: isUserInitiated)).Value?.Rewards is not { } rewards)
            return false;
        if (_isClaimUnconfirmed)
            Client.SyncCoinsAndProgress(drawCoins: true, isUserInitiated: false).Forget();   // the server may have paid out the unconfirmed claim after all
        _isClaimUnconfirmed = false;
        UnclaimedRewards.Clear();
        foreach (RewardDto reward in rewards.Where(static reward => reward is { Id: not null, Reward: not null }).Take(GameCommon.FetchRewardsBatchSize))
        {
            reward.Reward!.Guid = reward.Id;   // ensures that the reward is only granted once
            if (!IsAlreadyClaimed(reward))
                UnclaimedRewards.Add(reward);
        }
        if (rewards.Exists(IsAlreadyClaimed))
            ResendClaims([.. rewards.Where(IsAlreadyClaimed).Select(static reward => reward.Id!)]).Forget();
        return UnclaimedRewards.Count > 0 && UnclaimedRewards.Count != previousCount;
    }

    public async Task FetchServerMessages(bool isUserInitiated = true)
    {
        if ((await Client.FetchServerMessages(isUserInitiated)).Value?.Messages is not { } messages)
            return;
        ServerMessages.Clear();
        ServerMessages.AddRange(messages.Take(MaxMessages));
    }

    /// <summary>Returns whether the player can still claim this reward. Compares IDs because each fetch creates new objects.</summary>
    public bool IsUnclaimed(RewardDto reward) => UnclaimedRewards.List.Any(other => other.Id == reward.Id);

    public void Read(ServerMessageDto message)
    {
        if (message.IsRead)
            return;
        message.IsRead = true;
        CalculateInboxNotificationNumber();
        Client.ReadServerMessage(new() { MessageId = message.MessageId }).Forget();
    }

    /// <summary>Grants the rewards and saves the game before telling the server, so each reward is granted exactly once, even if the game closes in between. The server pays out coins itself.</summary>
    /// <param name="interval">The delay between rewards, in seconds (real time).</param>
    /// <param name="animateOut">Starts a claimed reward's exit animation and returns its position on the screen.</param>
    public async Task Claim(List<RewardDto> rewards, double interval, Func<RewardDto, Vector2> animateOut)
    {
        foreach (RewardDto reward in rewards)
        {
            EconomyManager.Inst.ClaimReward(reward.Reward!, new() { InstantUnlock = true, LootboxOpenLater = true, ScreenPosition = animateOut(reward) });
            await After.RealSeconds(interval);
        }
        if (!await Game.SaveProgress())
            return;
        _isClaimUnconfirmed = (await SyncClaimRewards([.. rewards.Select(static reward => reward.Id!)])).Count == 0;
        RemoveRewards(IsAlreadyClaimed);
    }

    /// <summary>Tells the server about rewards the player claimed while it was unreachable.</summary>
    async Task ResendClaims(List<string> ids)
    {
        if (!await Game.SaveProgress())
            return;
        _isClaimUnconfirmed = (await Client.ClaimRewards(new() { RewardIds = ids }, isUserInitiated: false)).Value == null;
        if (!_isClaimUnconfirmed)
            await Client.SyncCoinsAndProgress(drawCoins: true, isUserInitiated: false);
    }

    static bool IsAlreadyClaimed(RewardDto reward) => reward.Id is { } id && Game.Data.Inventory.ClaimedRewardIds.Contains(id);

    void RemoveRewards(Predicate<RewardDto> shouldRemove)
    {
        for (int i = UnclaimedRewards.Count - 1; i >= 0; i--)
            if (shouldRemove(UnclaimedRewards[i]))
                UnclaimedRewards.RemoveAt(i);
    }

    /// <summary>Tells the server which rewards have been claimed. Returns the IDs of those the server has now paid out.</summary>
    public async Task<List<string>> SyncClaimRewards(List<string> ids)
    {
        _log.Info($"ClaimRewards {string.Join(',', ids)}");
        if (UnclaimedRewards.Count == 0)
            return [];
        Response<ClaimRewardsResponse> response;
        using (OverlayUI.inst.ShowBusy("ClaimingRewards"))
            response = await Client.ClaimRewards(new() { RewardIds = ids });
        if (response.Value?.ClaimedRewardsIds is not { } claimedIds)
            return [];
        RemoveRewards(reward => claimedIds.Contains(reward.Id!));
        Client.SyncCoinsAndProgress(drawCoins: true, isUserInitiated: false).Forget();
        if (claimedIds.Count < ids.Count || ids.Count >= GameCommon.FetchRewardsBatchSize)
            await FetchRewards();   // some rewards were paid out earlier, or there are more than fit in one response
        return claimedIds;
    }

    /// <summary>Waits briefly for a reward the player has just earned on the server. Tells them if it doesn't arrive.</summary>
    public async Task<bool> PollNewRewardsFromTheServerWithUI()
    {
        using (OverlayUI.inst.ShowBusy("WaitingForRewardsFromTheServer"))
            for (int i = 0; i < MaxPollAttempts; i++)
            {
                if (await FetchRewards())
                    return true;
                await After.RealSeconds(PollInterval);
            }
        UINotificationManager.inst.Create(MFormat.Localize("CouldntGetRewardsFromTheServer"), MAssets.Colors.TextNotificationRed, "Default");
        return false;
    }
}
