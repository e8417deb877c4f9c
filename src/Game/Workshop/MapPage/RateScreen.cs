using Mirevale.Hud;

namespace Mirevale.Workshop.MapPage;

/// <summary>Lets the player give one to five stars. The stars light up under the pointer.</summary>
public class RateScreen : UIContainer<RateScreenData>
{
    const int MaxStars = 5;

    public CloseButton CloseButton;
    public Label TitleText, RatingText;
    public List<RateScreenStarView> Stars;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        foreach ((int index, RateScreenStarView star) in Stars.Index())
        {
            star.OnHover += () => HighlightStars(index);
            star.Button.OnClickEvent += () =>
            {
                HighlightStars(index);
                Data.OnRate?.Invoke(index);
                Hide();
            };
        }
    }

    public override void OnShow()
    {
        TitleText.Text = Data.TitleText;
        HighlightStars(-1);
    }

    public override void OnHide()
    {
    }

    void HighlightStars(int lastIndex)
    {
        foreach ((int index, RateScreenStarView star) in Stars.Index())
            star.Show(isLit: index <= lastIndex, isSelected: index == lastIndex);
        RatingText.Text = lastIndex < 0 ? "" : MFormat.Localize($"RateMap.{lastIndex + 1}");
    }

    [GeneratedTextKeys("RateMap.")]
    static IEnumerable<string> Ratings => Enumerable.Range(1, MaxStars).Select(static stars => $"{stars}");

    [Screen(typeof(RateScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new RateScreen
        {
            HideOnBackgroundClick = true, Layer = 1, TitleText = UiKit.Title(), RatingText = UiKit.Heading().Centered().Sized(height: 40), CloseButton = UiKit.CloseButton("RateMap.Later"),
            Stars = [.. Enumerable.Range(0, MaxStars).Select(static _ => RateScreenStarView.Build())],
        };
        screen.RatingText.Color = Palette.Sun;
        return HudParts.CreateDialog(screen, "happy", screen.TitleText, UiKit.CenteredRow([.. screen.Stars.Select(static star => (UiElement)star.Button)]), screen.RatingText, screen.CloseButton);
    }
}
