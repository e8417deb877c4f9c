using Mirevale.Economy.Inbox;
using Mirevale.Menus.Main;
using Mirevale.Online;
using Mirevale.Progression.Lootboxes;

namespace Mirevale.Menus.Inbox;

/// <summary>Lists the player's rewards and messages.</summary>
public partial class InboxScreen : UIContainer<InboxScreenData>
{
    const double ClaimInterval = 0.12,   // seconds (real time) between rewards
        MaxClaimTime = 1.5,   // seconds for all rewards together
        FlightTime = 1.2;   // seconds until the last reward reaches its counter

    public CloseButton CloseButton;
    public MButton ClaimAllButton;
    public InboxTabs Tabs;
    public SceneObject RewardsTabGroup, MessagesTabGroup, NoRewardsGroup, NoMessagesGroup;
    public VirtualList<RewardDto> Rewards;
    public VirtualList<ServerMessageDto> Messages;

    List<RewardDto> _rewards = [];   // claimed rewards stay in the list until the screen closes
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
        await Manager.FetchAll();
        if (!IsOpen)
            return;
        ShowRewards();
        if (Manager is { UnclaimedRewards.Count: 0, UnreadMessagesCount: > 0 })
            Tabs.Select(1, forceNotify: false);   // with no rewards to claim, the player is probably here for the messages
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
            Hide();   // another save may be about to replace the current one, and anything claimed now would be lost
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
            return;   // there's no new lootbox to open, and the player put off opening the others
        await After.RealSeconds(FlightTime);
        await LootboxManager.inst.OpenGivenLootboxes();
    }

    /// <summary>Fades a reward's card and returns its position, or the centre of the window if the card isn't visible.</summary>
    Vector2 FadeCard(RewardDto reward)
    {
        if (_cards.Find(card => card.Exists() && card.ShownReward == reward) is not { } card)
            return App.Size / 2;
        card.PlayClaimAnimation();
        return card.RewardDrawer.DrawersContainer.Position;
    }

    void Read(ServerMessageDto message)
    {
        Manager.Read(message);
        MessageScreen.OK(RichText.Escape(message.Title ?? ""), RichText.Escape(message.Body ?? ""));
        Draw();
    }
}
