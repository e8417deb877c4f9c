using Mirevale.Ui.Layout;
using Mirevale.Ui.Screens.Animators;

namespace Mirevale.Services.Ads.Films;

public partial class AdScreen
{
    const string TemplatePath = "Prefabs/UI/Ad";

    static readonly Color Pale = Color.Parse("#D6DEFF");

    /// <summary>On a canvas of its own: all others rest.</summary>
    [Template(TemplatePath)]
    static SceneObject Build()
    {
        var screen = new AdScreen
        {
            Root = UiRect.Fill(), ContainerAnimator = new UIContainerAnimatorWindowInstant(),
            SecondsText = Make.Number().Centered(), NameText = Make.Title().Wrapped(), LineText = Make.Heading().Wrapped(), PriceText = Make.Heading().Wrapped(),
            Ring = new() { Sprite = Assets.Get<Sprite>("UI/panel#ring"), Mode = ImageMode.Filled, Direction = FillDirection.Clockwise, CatchesPointer = false },
            Tick = new("tick", active: false) { UiRect.At(Anchor.Center, new(56)), new Image { Sprite = Assets.Get<Sprite>("UI/panel#tick"), CatchesPointer = false } },
            CloseButton = Make.CloseButton(),
            BackAudioInfo = AudioInfoSO.Named("FilmBack"), CardAudioInfo = AudioInfoSO.Named("StarCard"), TickAudioInfo = AudioInfoSO.Named("FilmTick"),
        };
        (screen.NameText.FontSize, screen.LineText.FontSize, screen.PriceText.FontSize) = (64, 28, 30);
        (screen.LineText.Color, screen.PriceText.Color) = (Pale, Paint.Cream);
        Label warning = Make.Tag("Ads.Leave", Paint.Grey);
        (warning.FontSize, warning.Truncates) = (22, false);
        screen.Warning = warning.Object.Parent!;
        (screen.Warning.Get<LayoutSize>()!.Preferred, screen.Warning.Get<Row>()!.Padding) = (new(float.NaN, 56), new(24, 2));
        screen.SecondsRoot = new("seconds")
        {
            new Image { Sprite = Assets.Get<Sprite>("UI/panel#touch"), CatchesPointer = false }, new SceneObject("ring") { screen.Ring },
            new SceneObject("number") { UiRect.Fill(), new Row { Align = Anchor.Center }, screen.SecondsText.Object },
        };
        screen.Card = new("card", active: false)
        {
            UiRect.At(Anchor.Center, new(560, 300), new(300, 0)), new UprightPlace(UiRect.At(Anchor.Bottom, new(640, 340), new(0, 80))),
            new Column { Spacing = 8, Align = Anchor.Left }, screen.NameText.Object, screen.LineText.Object, screen.PriceText.Object,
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
                    Make.Corner(Anchor.TopRight, screen.Warning, new SceneObject("left") { new LayoutSize(56, 56), screen.SecondsRoot, screen.Tick }, screen.CloseButton),
                },
            },
        };
    }
}
