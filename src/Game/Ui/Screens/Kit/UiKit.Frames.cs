using Mirevale.Ui.Screens.Animators;

namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    /// <summary>Between a page and the edges of the window; between a panel and what it holds.</summary>
    const float Margin = 40, PanelPadding = 28;
    const float PageHeader = 96, PanelHeader = 68, DialogWidth = 600, WindowWidth = 860, WindowHeight = 600;

    /// <summary>Fills the whole window.</summary>
    /// <param name="close">Or what else stands at the end of the header.</param>
    public static SceneObject Page(UIContainer screen, Label title, Element close, params Element[] body) => Frame(screen, new Image { Color = Palette.Panel }, new("panel")
    {
        new SceneObject("header") { UiRect.Along(Anchor.Top, PageHeader), new Image { Color = Palette.Raised }, new Row { Padding = new(Margin, 0), Spacing = Gap }, title.Growing().Object, close.Object },
        AddPieces(new("body") { UiRect.Fill(new Insets(Margin, Margin, Margin, PageHeader + PanelPadding)), new Column { Spacing = Gap } }, body),
    });

    /// <summary>A panel with a title bar in the middle of the window.</summary>
    public static SceneObject Window(UIContainer screen, Label title, MButton close, params Element[] body) => Window(screen, new Vector2(WindowWidth, WindowHeight), title, close, body);

    /// <summary>As tall as what it holds.</summary>
    public static SceneObject Window(UIContainer screen, float width, Label title, MButton close, params Element[] body) => Window(screen, new Vector2(width, float.NaN), title, close, body);

    public static SceneObject Window(UIContainer screen, Vector2 size, Label title, MButton close, params Element[] body) =>
        Frame(screen, DimmedBackground(), new("panel") { new Column { Align = Anchor.Center, Stretches = false, Padding = 20 }, TitledCard(size, title, close, body) });

    /// <summary>The panel of such a window alone.</summary>
    public static SceneObject TitledCard(Vector2 size, Label title, MButton? close, params Element[] body)
    {
        var header = new SceneObject("header") { new LayoutSize(height: PanelHeader), new Row { Padding = new(PanelPadding, 0, 10, 8), Spacing = Gap }, title.Growing().Object };
        if (close != null)
            header.Add(Shrunk(close));
        return new("card")
        {
            new LayoutSize(size.X, size.Y), PanelImage("panel"), new Column(),
            header, AddPieces(new("body") { new Column { Spacing = Gap, Padding = new(PanelPadding, PanelPadding, PanelPadding, 20) } }, body).Growing(),
        };
    }

    /// <summary>As tall as what it holds, up to the height of the window: for a question, a message or a single value.</summary>
    public static SceneObject Dialog(UIContainer screen, params Element[] body) => Frame(screen, DimmedBackground(), new("panel")
    {
        new Column { Align = Anchor.Center, Stretches = false, Padding = Margin },
        AddPieces(new("card") { new LayoutSize(DialogWidth), PanelImage("card"), new Column { Padding = PanelPadding, Spacing = 20 } }, body),
    });

    /// <summary>A dialog with a title bar, over whose upper edge somebody looks. His hands reach down onto it.</summary>
    public static SceneObject PeekingDialog(UIContainer screen, SceneObject peeker, Label title, params Element[] body) => Frame(screen, DimmedBackground(), PeekingCard(DialogWidth, peeker, title, body));

    /// <summary>The same card without a screen of its own.</summary>
    public static SceneObject PeekingCard(float width, SceneObject peeker, Label title, params Element[] body) => new("panel")
    {
        new Column { Align = Anchor.Center, Stretches = false, Padding = new(0, 0, 0, 110) },   // his head has room above it
        AddPieces(new("card")
        {
            new LayoutSize(width), PanelImage("panel"), new Column { Padding = new(PanelPadding, PanelPadding + 4, PanelPadding, 4), Spacing = 20 }, peeker,
        }, [title.Centered().Sized(height: PanelHeader), .. body]),
    };

    /// <summary>Several cards in the same place, of which one at a time is switched on.</summary>
    public static SceneObject Cards(UIContainer screen, params Element[] cards) => Frame(screen, DimmedBackground(), AddPieces(new("panel"), cards));

    /// <summary>Lies over a place of the world that is made for it.</summary>
    public static SceneObject Overlay(UIContainer screen, params Element[] parts) => Frame(screen, new Image { Color = Color.Clear }, AddPieces(new("panel"), parts));

    /// <summary>One thing alone, as large as the window allows.</summary>
    public static SceneObject Showcase(UIContainer screen, Graphic shown) => Frame(screen, DimmedBackground(), new("panel") { UiRect.Fill(Margin), shown });

    /// <summary>Looks smaller, to fit into a title bar, and is as easy to hit as before.</summary>
    static SceneObject Shrunk(MButton button)
    {
        button.Get<Column>()!.Padding = 4;
        button.Object.Add(new Image { Color = Color.Clear });
        return button.Object;
    }

    /// <summary>What lies behind fades, and can't be pressed.</summary>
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
