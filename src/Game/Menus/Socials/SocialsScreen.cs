using Mirevale.Menus.Main;

namespace Mirevale.Menus.Socials;

/// <summary>Pages of the game that pay for the first visit.</summary>
public class SocialsScreen : UIContainer<SocialsScreenData>
{
    static readonly Vector2 CardSize = new(190, 212);

    public MButton CloseButton;
    public SceneObject OffersContainer;
    public Template SocialDrawerTemplate;

    static IEnumerable<SocialOffer> Offers => Game.Config<SocialsWithRewardRemoteConfig>().Offers.Where(static offer => offer.IsUsable);

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        foreach (SocialOffer offer in Offers)
            SocialDrawerTemplate.Create<SocialOfferDrawer>(OffersContainer).Init(offer);
    }

    public override void OnShow() => Game.Analytics.LogEvent("SocialsScreen_Open");

    public override void OnHide() => MainMenuCanvas.inst?.Draw();

    [MenuEntry]
    static MenuEntry Entry() => new(MenuPlace.Capsule, InputAction.Socials, "friends", static () => ScreenManager.inst.Create(new SocialsScreenData())) { FromWin = 5, IsSeen = static () => Offers.Any() };

    [Screen(typeof(SocialsScreenData))]
    static SceneObject Screen()
    {
        var screen = new SocialsScreen { HideOnBackgroundClick = true, SocialDrawerTemplate = new("SocialOffer", SocialOfferDrawer.Build), OffersContainer = Make.Tiles(CardSize) };
        screen.OffersContainer.Get<Grid>()!.Align = Anchor.Top;
        return Make.Window(screen, 680, Make.Title("Menu.Socials"), screen.CloseButton = Make.CloseButton(), Make.Body("Socials.Message").Centered(), screen.OffersContainer.Snug());
    }
}
