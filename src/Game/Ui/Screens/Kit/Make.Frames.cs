using Mirevale.Ui.Screens.Animators;

namespace Mirevale.Ui.Screens.Kit;

public static partial class Make
{
    const float HeaderHeight = 68, Margin = 40;

    static readonly Vector2 WindowSize = new(860, 600);

    /// <summary>Fills the whole window.</summary>
    public static SceneObject Page(UIContainer screen, Label title, MButton close, params Element[] body)
    {
        SceneObject panel = new("panel")
        {
            UiRect.Fill(),
            new SceneObject("header") { UiRect.Along(Spot.Top, 96), new Image { Color = Paint.Raised }, new Row { Padding = new(Margin, 0), Spacing = Gap }, title.Growing().Object, close.Object },
            new SceneObject("body") { UiRect.Fill(new(Margin, Margin, Margin, 96 + 28)), new Column { Spacing = Gap } },
        };
        Fill(panel.Child("body")!, body);
        return Frame(screen, new Image { Color = Paint.Panel }, panel);
    }

    /// <summary>A panel with a title bar in the middle of the window.</summary>
    public static SceneObject Window(UIContainer screen, Label title, MButton close, params Element[] body) => Window(screen, WindowSize, title, close, body);

    public static SceneObject Window(UIContainer screen, Vector2 size, Label title, MButton close, params Element[] body)
    {
        SceneObject panel = new("panel")
        {
            UiRect.At(Spot.Center, size), Plate("panel"),
            new SceneObject("header") { UiRect.Along(Spot.Top, HeaderHeight), new Row { Padding = new(28, 0, 8, 4), Spacing = Gap }, title.Growing().Object, close.Object },
            new SceneObject("body") { UiRect.Fill(new(28, 28, 28, HeaderHeight + 20)), new Column { Spacing = Gap } },
        };
        Fill(panel.Child("body")!, body);
        return Frame(screen, Dim(), panel);
    }

    /// <summary>As tall as what it holds: for a question, a message or a single wish.</summary>
    public static SceneObject Dialog(UIContainer screen, params Element[] body)
    {
        SceneObject panel = new("panel")
        {
            UiRect.At(Spot.Center, new(600, 0)), new FitContent(), Plate("card"), new Column { Padding = 28, Spacing = 20 },
        };
        Fill(panel, body);
        return Frame(screen, Dim(), panel);
    }

    /// <summary>What lies behind fades, and can't be pressed.</summary>
    static Image Dim() => new() { Color = Paint.Ink.Faded(0.7f) };

    static SceneObject Frame(UIContainer screen, Image background, SceneObject panel)
    {
        var animator = new Animator { Motions = Assets.Get<MotionSet>("UI/Motions/Screen") };
        screen.ContainerAnimator = new UIContainerAnimatorBasic { Animator = animator };
        screen.Root = UiRect.Fill();
        return new(screen.GetType().Name)
        {
            UiRect.Fill(), screen, screen.ContainerAnimator, animator,
            new SceneObject("root", active: screen.startShown)
            {
                screen.Root, new UiGroup(),
                new SceneObject("background") { background, new UIBackgroundClickMask() },
                panel,
            },
        };
    }
}
