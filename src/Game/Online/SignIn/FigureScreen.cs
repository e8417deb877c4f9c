using Mirevale.Menus.Main;
using Mirevale.Menus.Preview;
using Mirevale.Ui.Media;

namespace Mirevale.Online.SignIn;

/// <summary>Asks the player something about himself. His figure stands beside the card, in an upright window above it.</summary>
public abstract class FigureScreen<TData> : UIContainer<TData> where TData : IContainerData
{
    const float CardWidth = 600, CardHeight = 330, Edge = 60;

    /// <summary>From the lower edge of the window to the figure's feet, and from the upper one to its hat.</summary>
    const float Ground = 124, Sky = 60;

    const float UprightCardHeight = 560;

    /// <summary>Where the figure is seen.</summary>
    public UiRect Stage = UiRect.Fill(new Insets(Edge, Ground, Edge + CardWidth, Sky));

    public MButton CloseButton;

    protected StickPreview Figure { get; private set; }

    public override void Init() => CloseButton.OnClickEvent += Hide;

    public override void OnShow()
    {
        MainMenuCanvas.inst?.Show(false);
        Figure = StickPreviewManager.Inst.Create("shop");
        Figure.ScreenArea = Stage;
        Figure.IdleClip = "wave";
        Figure.Enable(true);
        Figure.DrawSkin(Game.DataController.EquipedSkin.Value);
    }

    public override void OnHide()
    {
        Figure.Enable(false);
        Figure.Object.Destroy();
        MainMenuCanvas.inst?.Show(true);
    }

    /// <param name="onStage">Lies over the figure.</param>
    protected static SceneObject Build(FigureScreen<TData> screen, Label title, Element onStage, Element[] card, Element answers)
    {
        UiRect side = UiRect.Along(Spot.Right, CardWidth);
        side.Shift = new(-Edge, -20);
        return Make.Overlay(screen,
            new SceneObject("stage") { screen.Stage, new UprightPlace(UiRect.Fill(new Insets(0, UprightCardHeight, 0, Sky))), onStage.Object },
            new SceneObject("side")
            {
                side, new UprightPlace(UiRect.At(Spot.Bottom, new(CardWidth, UprightCardHeight))), new Column { Align = Spot.Center, Spacing = 30 },
                Make.TitledCard(new(CardWidth, CardHeight), title, screen.CloseButton, card), answers.Object,
            });
    }
}
