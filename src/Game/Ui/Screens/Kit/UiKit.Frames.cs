using Mirevale.Ui.Screens.Animators;

namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    const float Margin = 40,   // around pages
        PanelPadding = 28;   // inside panels
    const float PageHeaderHeight = 96, PanelHeaderHeight = 68, DialogWidth = 600, WindowWidth = 860, WindowHeight = 600;

    /// <summary>Creates a screen that fills the whole window.</summary>
    /// <param name="closeButton">Usually a close button, but anything can go at the end of the header.</param>
    public static SceneObject Page(UIContainer screen, Label title, UiElement closeButton, params UiElement[] body) => Frame(screen, new Image { Color = Palette.Panel }, new("panel")
    {
        new SceneObject("header") { UiRect.Along(Anchor.Top, PageHeaderHeight), new Image { Color = Palette.Raised }, new Row { Padding = new(Margin, 0), Spacing = Gap }, title.Growing().Object, closeButton.Object },
        AddElements(new("body") { UiRect.Fill(new Insets(Margin, Margin, Margin, PageHeaderHeight + PanelPadding)), new Column { Spacing = Gap } }, body),
    });

    /// <summary>Creates a panel with a title bar in the middle of the window.</summary>
    public static SceneObject Window(UIContainer screen, Label title, MButton closeButton, params UiElement[] body) => Window(screen, new Vector2(WindowWidth, WindowHeight), title, closeButton, body);

    /// <summary>Creates a window that is as tall as its content.</summary>
    public static SceneObject Window(UIContainer screen, float width, Label title, MButton closeButton, params UiElement[] body) => Window(screen, new Vector2(width, float.NaN), title, closeButton, body);

    public static SceneObject Window(UIContainer screen, Vector2 size, Label title, MButton closeButton, params UiElement[] body) =>
        Frame(screen, DimmedBackground(), new("panel") { new Column { Align = Anchor.Center, Stretches = false, Padding = 20 }, TitledCard(size, title, closeButton, body) });

    /// <summary>Creates a panel with a title bar, but no screen around it.</summary>
    public static SceneObject TitledCard(Vector2 size, Label title, MButton? closeButton, params UiElement[] body)
    {
        var header = new SceneObject("header") { new LayoutSize(height: PanelHeaderHeight), new Row { Padding = new(PanelPadding, 0, 10, 8), Spacing = Gap }, title.Growing().Object };
        if (closeButton != null)
            header.Add(FitInHeader(closeButton));
        return new("card")
        {
            new LayoutSize(size.X, size.Y), PanelImage("panel"), new Column(),
            header, AddElements(new("body") { new Column { Spacing = Gap, Padding = new(PanelPadding, PanelPadding, PanelPadding, 20) } }, body).Growing(),
        };
    }

    /// <summary>Creates a small panel in the middle of the window for a question or message. It is as tall as its content.</summary>
    public static SceneObject Dialog(UIContainer screen, params UiElement[] body) => Frame(screen, DimmedBackground(), new("panel")
    {
        new Column { Align = Anchor.Center, Stretches = false, Padding = Margin },
        AddElements(new("card") { new LayoutSize(DialogWidth), PanelImage("card"), new Column { Padding = PanelPadding, Spacing = 20 } }, body),
    });

    /// <summary>Creates a dialog with a character peeking over its top edge.</summary>
    public static SceneObject PeekingDialog(UIContainer screen, SceneObject peeker, Label title, params UiElement[] body) => Frame(screen, DimmedBackground(), PeekingCard(DialogWidth, peeker, title, body));

    /// <summary>Creates the card of a <see cref="PeekingDialog"/>, but no screen around it.</summary>
    public static SceneObject PeekingCard(float width, SceneObject peeker, Label title, params UiElement[] body) => new("panel")
    {
        new Column { Align = Anchor.Center, Stretches = false, Padding = new(0, 0, 0, 110) },   // room for the head
        AddElements(new("card")
        {
            new LayoutSize(width), PanelImage("panel"), new Column { Padding = new(PanelPadding, PanelPadding + 4, PanelPadding, 4), Spacing = 20 }, peeker,
        }, [title.Centered().Sized(height: PanelHeaderHeight), .. body]),
    };

    /// <summary>Creates a screen with several cards in the same place, only one of which is visible at a time.</summary>
    public static SceneObject Cards(UIContainer screen, params UiElement[] cards) => Frame(screen, DimmedBackground(), AddElements(new("panel"), cards));

    /// <summary>Creates a screen without a background, so the scene stays visible.</summary>
    public static SceneObject Overlay(UIContainer screen, params UiElement[] elements) => Frame(screen, new Image { Color = Color.Clear }, AddElements(new("panel"), elements));

    /// <summary>Creates a screen that shows a single image as large as possible.</summary>
    public static SceneObject Showcase(UIContainer screen, Graphic content) => Frame(screen, DimmedBackground(), new("panel") { UiRect.Fill(Margin), content });

    /// <summary>Makes a button look smaller to fit into a title bar. Its clickable area stays the same.</summary>
    static SceneObject FitInHeader(MButton button)
    {
        button.Get<Column>()!.Padding = 4;
        button.Object.Add(new Image { Color = Color.Clear });
        return button.Object;
    }

    /// <summary>Creates a background that darkens everything behind a screen and blocks clicks on it.</summary>
    static Image DimmedBackground() => new() { Color = Palette.Ink.Faded(0.7f) };

    static SceneObject Frame(UIContainer screen, Image background, SceneObject panel)
    {
        var animator = new Animator { Motions = Assets.Get<MotionSet>("UI/Motions/Screen") };
        screen.ContainerAnimator = new UIContainerAnimatorBasic { Animator = animator };
        screen.Root = UiRect.Fill();
        return new(screen.GetType().Name)
        {
            screen, screen.ContainerAnimator, animator,
            new SceneObject("root", active: screen.startShown)
            {
                screen.Root, new UiGroup(),
                new SceneObject("background") { background, new UIBackgroundClickMask() },
                panel,
            },
        };
    }
}
