using Mirevale.Ui.Layout;
using Mirevale.Ui.Screens.Animators;

namespace Mirevale.Services.Ads.Films;

public partial class AdScreen
{
    const string TemplatePath = "Prefabs/UI/Ad";

    static readonly Color SloganColor = Color.Parse("#D6DEFF");

    /// <summary>Creates the screen with its own canvas, because all other canvases are disabled during an ad.</summary>
    [Template(TemplatePath)]
    static SceneObject Build()
    {
        var screen = new AdScreen
        {
            Root = UiRect.Fill(), ContainerAnimator = new UIContainerAnimatorWindowInstant(),
            SecondsText = UiKit.Number().Centered(), NameText = UiKit.Title().Wrapped(), SloganText = UiKit.Heading().Wrapped(), PriceText = UiKit.Heading().Wrapped(),
            ProgressRing = new() { Sprite = Assets.Get<Sprite>("UI/panel#ring"), Mode = ImageMode.Filled, FillDirection = FillDirection.Clockwise, CatchesPointer = false },
            Checkmark = new("tick", active: false) { UiRect.At(Anchor.Center, new(56)), new Image { Sprite = Assets.Get<Sprite>("UI/panel#tick"), CatchesPointer = false } },
            CloseButton = UiKit.CloseButton(),
            RewindAudioInfo = AudioInfoSO.Get("FilmBack"), CardAudioInfo = AudioInfoSO.Get("StarCard"), CheckmarkAudioInfo = AudioInfoSO.Get("FilmTick"),
        };
        (screen.NameText.FontSize, screen.SloganText.FontSize, screen.PriceText.FontSize) = (64, 28, 30);
        (screen.SloganText.Color, screen.PriceText.Color) = (SloganColor, Palette.Cream);
        Label warning = UiKit.Tag("Ads.Leave", Palette.Grey);
        (warning.FontSize, warning.Truncates) = (22, false);
        screen.Warning = warning.Object.Parent!;
        (screen.Warning.Get<LayoutSize>()!.Preferred, screen.Warning.Get<Row>()!.Padding) = (new(float.NaN, 56), new(24, 2));
        screen.SecondsRoot = new("seconds")
        {
            new Image { Sprite = Assets.Get<Sprite>("UI/panel#touch"), CatchesPointer = false }, new SceneObject("ring") { screen.ProgressRing },
            new SceneObject("number") { UiRect.Fill(), new Row { Align = Anchor.Center }, screen.SecondsText.Object },
        };
        screen.Card = new("card", active: false)
        {
            UiRect.At(Anchor.Center, new(560, 300), new(300, 0)), new PortraitRect(UiRect.At(Anchor.Bottom, new(640, 340), new(0, 80))),
            new Column { Spacing = 8, Align = Anchor.Left }, screen.NameText.Object, screen.SloganText.Object, screen.PriceText.Object,
        };
        return new("Ad")
        {
            new Canvas { Order = CanvasOrder.Ad },
            new SceneObject("screen")
            {
                screen, screen.ContainerAnimator,
                new SceneObject("root", active: false)
                {
                    screen.Root, new UiGroup(), new Image { Color = Color.Clear },
                    screen.Card,
                    UiKit.Corner(Anchor.TopRight, screen.Warning, new SceneObject("time left") { new LayoutSize(56, 56), screen.SecondsRoot, screen.Checkmark }, screen.CloseButton),
                },
            },
        };
    }
}
