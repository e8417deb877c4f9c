namespace Mirevale.DevTools.Features;

/// <summary>Shows the cards of all feature tests in the scene.</summary>
public class FeaturesScreen : UIContainer<FeaturesScreenData>
{
    public CloseButton CloseButton;
    public SceneObject Cards;

    public override void Init() => CloseButton.OnClickEvent += static () => Game.LoadMenu().Forget();

    public override void OnShow()
    {
        foreach (FeatureTest test in Data.Tests)
            Cards.Add(test.Object).Active = true;
    }

    public override void OnHide()
    {
    }

    [Screen(typeof(FeaturesScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new FeaturesScreen { CloseButton = UiKit.CloseButton(), Cards = UiKit.TileGrid(new(392, 272)) };
        return UiKit.Page(screen, UiKit.Title("Features.Title"), screen.CloseButton, screen.Cards);
    }
}
