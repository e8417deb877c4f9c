using Mirevale.Economy.Inbox;
using Mirevale.Menus.Main;
using Mirevale.Online;
using Mirevale.Progression.Lootboxes;

namespace Mirevale.Menus.Inbox;

/// <summary>Rewards to claim, and messages to read.</summary>
public partial class InboxScreen : UIContainer<InboxScreenData>
{
    /// <summary>In real seconds: from one card to the next, for all of them at most, and until the last reward has flown to where it belongs.</summary>
    const double ClaimInterval = 0.12, MaxClaimTime = 1.5, FlightTime = 1.2;

    public CloseButton CloseButton;
    public MButton ClaimAllButton;
    public InboxTabs Tabs;
    public SceneObject RewardsTabGroup, MessagesTabGroup, NoRewardsGroup, NoMessagesGroup;
    public VirtualList<RewardDto> Rewards;
    public VirtualList<ServerMessageDto> Messages;

    /// <summary>Those that are claimed stay until the screen closes.</summary>
    List<RewardDto> _rewards = [];
    readonly List<InboxRewardController> _cards = [];
    bool _isClaiming;

    static InboxManager Manager => InboxManager.Inst;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        ClaimAllButton.OnClickEvent += () => Claim([.. _rewards.Where(Manager.IsUnclaimed)]).Forget();
        Tabs.Init();
        Tabs.CreateTabs([.. Game.contentManager.InboxTabInfos.Where(static tab => tab.Enabled).OrderBy(static tab => tab.Order)]);
        Tabs.OnSelectedChanged += (_, tab) => (RewardsTabGroup.Active, MessagesTabGroup.Active) = (tab!.Id == "Rewards", tab.Id == "Messages");
    }

    public override void OnShow()
    {
        Tabs.Select(0, forceNotify: true);
        LoadRewards().Forget();
        Draw();
    }

    public override void OnHide() => MainMenuCanvas.inst?.Draw();

    async Task LoadRewards()
    {
        ShowRewards();
        await Manager.Look();
        if (!IsOpen)
            return;
        ShowRewards();
        if (Manager is { UnclaimedRewards.Count: 0, UnreadMessagesCount: > 0 })
            Tabs.Select(1, forceNotify: false);   // the badge has called him for them
    }

    void ShowRewards()
    {
        _rewards = [.. Manager.UnclaimedRewards.List];
        Draw();
    }

    void Draw()
    {
        Rewards.Draw(_rewards);
        Messages.Draw([.. Manager.ServerMessages.List.OrderByDescending(static message => message.CreatedAt)]);
        Tabs.SetCount("Rewards", Manager.UnclaimedRewards.Count);
        Tabs.SetCount("Messages", Manager.UnreadMessagesCount);
        (NoRewardsGroup.Active, NoMessagesGroup.Active) = (_rewards.Count == 0, Manager.ServerMessages.Count == 0);
        ClaimAllButton.EnableRootGO(Manager.UnclaimedRewards.Count > 0);
    }

    async Task Claim(List<RewardDto> rewards)
    {
        if (_isClaiming || !rewards.Exists(Manager.IsUnclaimed))
            return;
        if (Network.ApiClient!.IsPullingCloudSave)
        {
            Hide();   // it comes at once, and what he took now would go with this one
            return;
        }
        _isClaiming = true;
        int lootboxCount = Game.Data.Inventory.GivenLootboxes.Count;
        using (new DisposableAction(() => _isClaiming = false))
            await Manager.Claim(rewards, Math.Min(ClaimInterval, MaxClaimTime / rewards.Count), FadeCard);
        if (IsOpen)
        {
            _rewards.AddRange(Manager.UnclaimedRewards.List.Where(reward => !_rewards.Exists(shown => shown.Id == reward.Id)));
            Draw();
        }
        if (Game.Data.Inventory.GivenLootboxes.Count == lootboxCount)
            return;   // others he has put aside himself
        await After.RealSeconds(FlightTime);
        await LootboxManager.inst.OpenGivenLootboxes();
    }

    /// <summary>Fades its card, and tells where that is. Of one that is out of sight only the middle of the window is known.</summary>
    Vector2 FadeCard(RewardDto reward)
    {
        if (_cards.Find(card => card.Exists() && card.ShownReward == reward) is not { } card)
            return App.Size / 2;
        card.PlayClaimed();
        return card.RewardDrawer.DrawersContainer.Position;
    }

    void Read(ServerMessageDto message)
    {
        Manager.Read(message);
        MessageScreen.OK(RichText.Escape(message.Title ?? ""), RichText.Escape(message.Body ?? ""));
        Draw();
    }
}
