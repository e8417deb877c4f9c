using Mirevale.Data.AssetRefs;
using Mirevale.Menus.Levels;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Economy.Inbox;

/// <summary>What waits for the player on the server: rewards until he has claimed them, and messages. Nothing of it is saved here.</summary>
public class InboxManager : Component
{
    /// <summary>In real seconds, for who comes back to the menu again and again.</summary>
    const double FetchInterval = 60;

    /// <summary>No server of ours sends more; each costs a look at all others.</summary>
    const int MostMessages = 500;

    const int Polls = 2;
    const double PollWait = 1;

    public static InboxManager Inst;

    readonly EngineLogger _log = new("InboxManager");
    double _nextFetch;
    int? _player;

    /// <summary>No answer has come to the last claim.</summary>
    bool _isClaimUnconfirmed;

    public ReactiveList<RewardDto> UnclaimedRewards { get; } = new();
    public ReactiveList<ServerMessageDto> ServerMessages { get; } = new();

    /// <summary>Rewards and unread messages together.</summary>
    public MReactiveProperty<int> InboxNotificationNumber { get; } = new(0);

    public int UnreadMessagesCount => ServerMessages.List.Count(static message => !message.IsRead);

    static Client Client => Network.ApiClient!;

    [Probe("inbox.count")]
    static int Count => Inst.InboxNotificationNumber.Value;

    public void Init()
    {
        Inst = this;
        UnclaimedRewards.Subscribe(_ => CalculateInboxNotificationNumber(), callAddEventOnExistingElements: false);
        ServerMessages.Subscribe(_ => CalculateInboxNotificationNumber(), callAddEventOnExistingElements: false);
        this.Observe(Game.Localization.OnLanguageChanged, () =>
        {
            _nextFetch = 0;   // the server writes in the language that it is asked in
            FetchIfDue();
        });
    }

    public void CalculateInboxNotificationNumber() => InboxNotificationNumber.Value = UnclaimedRewards.Count + UnreadMessagesCount;

    /// <summary>Behind the player's back, and not too often.</summary>
    public void FetchIfDue()
    {
        if (_player != Client.PlayerManager.Current?.Id)
        {
            (_player, _nextFetch) = (Client.PlayerManager.Current?.Id, 0);
            UnclaimedRewards.Clear();
            ServerMessages.Clear();
        }
        if (Client.IsFullAccount && Clock.RealNow >= _nextFetch)
            Look().Forget();
    }

    /// <summary>Looks for new mail while the player stays in the menu. Retries a claim that the server hasn't confirmed: until it has, the player may think the coins lost.</summary>
    public void AskAgain()
    {
        if (!Game.IsMenu || !Client.IsFullAccount || !InternetChecker.Inst.IsConnected.Value)
            return;
        if (_isClaimUnconfirmed)
            FetchRewards().Forget();
        else if (ScreenManager.inst.HasNoScreensExcept<LevelsPanel>())   // the inbox screen fetches its own mail
            FetchIfDue();
    }

    /// <summary>Now: somebody may just have written.</summary>
    public Task Look()
    {
        _nextFetch = Clock.RealNow + FetchInterval;
        return Task.WhenAll(FetchRewards(), FetchServerMessages());
    }

    /// <summary>True if there are others than before. What is known stays if the server doesn't answer.</summary>
    public async Task<bool> FetchRewards()
    {
        int before = UnclaimedRewards.Count;
        if ((await Client.FetchRewards(new())).Value?.Rewards is not { } rewards)
            return false;
        if (_isClaimUnconfirmed)
            Client.SyncCoinsAndProgress(drawCoins: true, isUserInitiated: false).Forget();   // it may have paid all the same
        _isClaimUnconfirmed = false;
        UnclaimedRewards.Clear();
        foreach (RewardDto reward in rewards.Where(static reward => reward is { Id: not null, Reward: not null }).Take(GameCommon.FetchRewardsBatchSize))
        {
            reward.Reward!.Guid = reward.Id;   // by which it is given only once
            if (!IsTaken(reward))
                UnclaimedRewards.Add(reward);
        }
        if (rewards.Exists(IsTaken))
            ResendClaims([.. rewards.Where(IsTaken).Select(static reward => reward.Id!)]).Forget();
        return UnclaimedRewards.Count > 0 && UnclaimedRewards.Count != before;
    }

    public async Task FetchServerMessages()
    {
        if ((await Client.FetchServerMessages()).Value?.Messages is not { } messages)
            return;
        ServerMessages.Clear();
        ServerMessages.AddRange(messages.Take(MostMessages));
    }

    /// <summary>Each answer of the server brings it anew, so its id counts.</summary>
    public bool IsUnclaimed(RewardDto reward) => UnclaimedRewards.List.Any(other => other.Id == reward.Id);

    public void Read(ServerMessageDto message)
    {
        if (message.IsRead)
            return;
        message.IsRead = true;
        CalculateInboxNotificationNumber();
        Client.ReadServerMessage(new() { MessageId = message.MessageId }).Forget();
    }

    /// <summary>
    /// Gives them, saves, and only then tells the server: however the game ends in between, each comes once.
    /// Coins lie on the server, which pays them itself.
    /// </summary>
    /// <param name="gap">Between two of them, in real seconds.</param>
    /// <param name="leave">Called for each as it flies off; tells from where.</param>
    public async Task Claim(List<RewardDto> rewards, double gap, Func<RewardDto, Vector2> leave)
    {
        foreach (RewardDto reward in rewards)
        {
            EconomyManager.Inst.ClaimReward(reward.Reward!, new() { InstantUnlock = true, LootboxWaits = true, ScreenPosition = leave(reward) });
            await After.RealSeconds(gap);
        }
        if (!await Game.SaveProgress())
            return;
        _isClaimUnconfirmed = (await SyncClaimRewards([.. rewards.Select(static reward => reward.Id!)])).Count == 0;
        Forget(IsTaken);
    }

    /// <summary>The server was away when he took them.</summary>
    async Task ResendClaims(List<string> ids)
    {
        if (!await Game.SaveProgress())
            return;
        _isClaimUnconfirmed = (await Client.ClaimRewards(new() { RewardIds = ids })).Value == null;
        if (!_isClaimUnconfirmed)
            await Client.SyncCoinsAndProgress(drawCoins: true, isUserInitiated: false);
    }

    static bool IsTaken(RewardDto reward) => reward.Id is { } id && Game.Data.Inventory.ClaimedRewardIds.Contains(id);

    void Forget(Predicate<RewardDto> isOver)
    {
        for (int i = UnclaimedRewards.Count - 1; i >= 0; i--)
            if (isOver(UnclaimedRewards[i]))
                UnclaimedRewards.RemoveAt(i);
    }

    /// <summary>Gives the ids of those that the server has paid out now.</summary>
    public async Task<List<string>> SyncClaimRewards(List<string> ids)
    {
        _log.Info($"ClaimRewards {string.Join(',', ids)}");
        if (UnclaimedRewards.Count == 0)
            return [];
        Response<ClaimRewardsResponse> answer;
        using (OverlayUI.inst.ShowBusy("ClaimingRewards"))
            answer = await Client.ClaimRewards(new() { RewardIds = ids });
        if (answer.Value?.ClaimedRewardsIds is not { } claimed)
            return [];
        Forget(reward => claimed.Contains(reward.Id!));
        Client.SyncCoinsAndProgress(drawCoins: true, isUserInitiated: false).Forget();
        if (claimed.Count < ids.Count || ids.Count >= GameCommon.FetchRewardsBatchSize)
            await FetchRewards();   // it has paid the others before, or more wait than one answer holds
        return claimed;
    }

    /// <summary>For who has just done something that is rewarded.</summary>
    public async Task<bool> PollNewRewardsFromTheServerWithUI()
    {
        using (OverlayUI.inst.ShowBusy("WaitingForRewardsFromTheServer"))
            for (int i = 0; i < Polls; i++)
            {
                if (await FetchRewards())
                    return true;
                await After.RealSeconds(PollWait);
            }
        UINotificationManager.inst.Create(MFormat.Localize("CouldntGetRewardsFromTheServer"), MAssets.Colors.TextNotificationRed, "Default");
        return false;
    }
}
