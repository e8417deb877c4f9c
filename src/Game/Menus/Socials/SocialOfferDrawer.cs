using Mirevale.Data.AssetRefs;
using Mirevale.Economy;
using Mirevale.Menus.Rewards;

namespace Mirevale.Menus.Socials;

/// <summary>Opens a website and rewards the player when they return.</summary>
public class SocialOfferDrawer : Component
{
    static readonly TimeSpan MinVisitTime = TimeSpan.FromSeconds(5);   // players who return sooner haven't looked at the page

    public Image SocialIcon;
    public MButton Button;
    public SceneObject ClaimedGroup;
    public SceneObject NotClaimedGroup;
    public SceneObject CheckingGroup;
    public RewardDrawerBasic RewardDrawer;

    SocialOffer _offer;
    SocialOfferData _data;

    public void Init(SocialOffer offer)
    {
        _offer = offer;
        Reward reward = offer.OpenReward!;
        reward.Guid ??= $"social_{offer.Id}";
        SocialIcon.Sprite = MAssets.GetSprite(offer.SpritePath!);
        RewardDrawer.Draw(reward);
        Button.OnClickEvent += Visit;
        SetState(Game.Data.Inventory.ClaimedRewardIds.Contains(reward.Guid) ? SocialOfferState.Claimed : SocialOfferState.None);
    }

    protected override void OnFocus(bool hasFocus)
    {
        if (!hasFocus || _data.State != SocialOfferState.Checking)
            return;
        bool hasVisited = Clock.UtcNow.ToLocalTime() - _data.CheckTime.DateTime >= MinVisitTime;
        if (hasVisited)
            EconomyManager.Inst.ClaimReward(_offer.OpenReward!, new() { ScreenPosition = Button.Root.Object.Position });
        SetState(hasVisited ? SocialOfferState.Claimed : SocialOfferState.None);
    }

    void Visit()
    {
        Game.OpenURL(_offer.URL!);
        if (_data.State != SocialOfferState.Claimed)
            SetState(SocialOfferState.Checking);
    }

    void SetState(SocialOfferState state)
    {
        _data = new() { Id = _offer.Id, State = state };
        NotClaimedGroup.Active = state == SocialOfferState.None;
        CheckingGroup.Active = state == SocialOfferState.Checking;
        ClaimedGroup.Active = state == SocialOfferState.Claimed;
        SocialIcon.Color = Color.White.Faded(ClaimedGroup.Active ? 0.55f : 1);
    }

    internal static SceneObject Build()
    {
        const float slotHeight = 84;
        var drawer = new SocialOfferDrawer
        {
            SocialIcon = UiKit.Picture(72),
            RewardDrawer = RewardDrawerBasic.Build(),
            CheckingGroup = UiKit.CenteredRow(UiKit.Spinner()).Sized(height: slotHeight),
            ClaimedGroup = UiKit.CenteredRow(UiKit.Picture("UI/panel#tick", 56)).Sized(height: slotHeight),
        };
        drawer.NotClaimedGroup = new SceneObject("reward") { drawer.RewardDrawer.DrawersContainer }.Sized(height: slotHeight);
        drawer.Button = UiKit.CardButton(drawer, drawer.SocialIcon, drawer.NotClaimedGroup, drawer.CheckingGroup, drawer.ClaimedGroup);
        return drawer.Button.Object;
    }
}
