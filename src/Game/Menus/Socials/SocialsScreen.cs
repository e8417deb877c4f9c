using Mirevale.Menus.Main;

namespace Mirevale.Menus.Socials;

/// <summary>Lists the game's websites that reward the player for their first visit.</summary>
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
    static MenuEntry Entry() => new(MenuArea.Capsule, InputAction.Socials, "friends", static () => ScreenManager.inst.Create(new SocialsScreenData())) { MinWins = 5, IsVisible = static () => Offers.Any() };

    [Screen(typeof(SocialsScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new SocialsScreen { HideOnBackgroundClick = true, SocialDrawerTemplate = new("SocialOffer", SocialOfferDrawer.Build), OffersContainer = UiKit.TileGrid(CardSize) };
        screen.OffersContainer.Get<Grid>()!.Align = Anchor.Top;
        return UiKit.Window(screen, 680, UiKit.Title("Menu.Socials"), screen.CloseButton = UiKit.CloseButton(), UiKit.Body("Socials.Message").Centered(), screen.OffersContainer.FitToContent());
    }
}
