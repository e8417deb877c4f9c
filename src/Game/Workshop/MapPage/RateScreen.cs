using Mirevale.Hud;

namespace Mirevale.Workshop.MapPage;

/// <summary>Asks for one to five stars. They light up under the pointer, and a click says it.</summary>
public class RateScreen : UIContainer<RateScreenData>
{
    const int MaxStars = 5;

    public CloseButton CloseButton;
    public Label TitleText, WordText;
    public List<RateScreenStarView> Stars;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        foreach ((int index, RateScreenStarView star) in Stars.Index())
        {
            star.OnPoint += () => Show(index);
            star.Button.OnClickEvent += () =>
            {
                Show(index);
                Data.OnRate?.Invoke(index);
                Hide();
            };
        }
    }

    public override void OnShow()
    {
        TitleText.Text = Data.TitleText;
        Show(-1);
    }

    public override void OnHide()
    {
    }

    void Show(int last)
    {
        foreach ((int index, RateScreenStarView star) in Stars.Index())
            star.Show(isLit: index <= last, isLast: index == last);
        WordText.Text = last < 0 ? "" : MFormat.Localize($"RateMap.{last + 1}");
    }

    [GeneratedTextKeys("RateMap.")]
    static IEnumerable<string> Words => Enumerable.Range(1, MaxStars).Select(static stars => $"{stars}");

    [Screen(typeof(RateScreenData))]
    static SceneObject Screen()
    {
        var screen = new RateScreen
        {
            HideOnBackgroundClick = true, Layer = 1, TitleText = UiKit.Title(), WordText = UiKit.Heading().Centered().Sized(height: 40), CloseButton = UiKit.CloseButton("RateMap.Later"),
            Stars = [.. Enumerable.Range(0, MaxStars).Select(static _ => RateScreenStarView.Build())],
        };
        screen.WordText.Color = Palette.Sun;
        return HudParts.Dialog(screen, "happy", screen.TitleText, UiKit.CenteredRow([.. screen.Stars.Select(static star => (Element)star.Button)]), screen.WordText, screen.CloseButton);
    }
}
