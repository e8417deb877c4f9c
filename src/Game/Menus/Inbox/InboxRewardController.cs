using Mirevale.Menus.Rewards;
using Mirevale.Progression.Lootboxes;

namespace Mirevale.Menus.Inbox;

/// <summary>A reward's card in the inbox. Clicking it claims the reward.</summary>
public class InboxRewardController : Component
{
    internal const float Width = 300, Height = 288;

    const float ClaimedAlpha = 0.55f, FadeTime = 0.3f;

    public MButton ClaimButton;
    public RewardDrawerBasic RewardDrawer;
    public Label NameText, ReasonText, CreatedAtText;
    public UiGroup Group;
    public SceneObject ClaimedGroup;

    public RewardDto? ShownReward { get; private set; }

    public void Draw(RewardDto reward, bool isClaimed)
    {
        ShownReward = reward;
        RewardDrawer.Draw(reward.Reward!);
        NameText.Text = reward.Reward is RewardLootbox { LootboxId: var id } ? MFormat.Localize(LootboxManager.inst.GetInfo(id).ProductNameLKey) : "";
        NameText.Object.Active = NameText.Text != "";
        ReasonText.Text = InboxScreen.FormatReason(reward.Message);
        CreatedAtText.Text = MFormat.FormatCalendarDate(reward.CreatedAt.ToLocalTime());
        Tween.Complete(Group.Object);
        (Group.Alpha, ClaimedGroup.Active) = (isClaimed ? ClaimedAlpha : 1, isClaimed);
    }

    public void PlayClaimAnimation()
    {
        Group.TweenAlpha(ClaimedAlpha, FadeTime).InRealTime();
        ClaimedGroup.Active = true;
        ClaimedGroup.Stamp(FadeTime).InRealTime();
    }

    internal static InboxRewardController Build()
    {
        Image rays = UiKit.CoverImage(minVisibleFraction: 0.7f), tick = UiKit.Picture("UI/panel#tick", 48);
        (rays.Sprite, rays.Color) = (Assets.Get<Sprite>("Menus/ceremony#rays"), Color.White.Faded(0.12f));
        var card = new InboxRewardController
        {
            RewardDrawer = RewardDrawerBasic.Build().Sized(0, 0).Growing(), Group = new(), ClaimedGroup = tick.Object,
            NameText = UiKit.Heading().Centered(), ReasonText = UiKit.Body().Centered(), CreatedAtText = UiKit.Caption().Centered(),
        };
        card.ClaimButton = UiKit.CardButton(card, new SceneObject("light") { UiRect.Fill(4).Floating(), rays.Object }, card.RewardDrawer.DrawersContainer, card.NameText, card.ReasonText, card.CreatedAtText);
        card.ClaimButton.Root.Object.Add(card.Group);
        card.ClaimButton.Object.Add(new SceneObject("claimed") { UiRect.At(Anchor.TopRight, new(48), new(-12, -12)).Floating(), tick.Object });
        return card;
    }
}
