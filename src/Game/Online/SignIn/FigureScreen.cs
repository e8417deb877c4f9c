using Mirevale.Menus.Main;
using Mirevale.Menus.Preview;
using Mirevale.Ui.Layout;

namespace Mirevale.Online.SignIn;

/// <summary>Asks the player something about himself. His figure stands beside the card, in an upright window above it.</summary>
public abstract class FigureScreen<TData> : UIContainer<TData> where TData : IContainerData
{
    const float CardWidth = 600, CardHeight = 340, SideMargin = 60;

    /// <summary>From the lower edge of the window to the figure's feet, and from the upper one to its hat.</summary>
    const float BottomMargin = 124, TopMargin = 60;

    const float UprightCardHeight = 560;

    /// <summary>Where the figure is seen.</summary>
    public UiRect FigureArea = UiRect.Fill(new Insets(SideMargin, BottomMargin, SideMargin + CardWidth, TopMargin));

    public MButton CloseButton;
    public ValidatedField Field;

    protected StickPreview Figure { get; private set; }

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        State.OnChanged += (_, _) => FocusWhenShown();
    }

    public override void OnShow()
    {
        MainMenuCanvas.inst?.Show(false);
        ScreenManager.inst.SetOthersVisible(this, false);
        Figure = StickPreviewManager.Inst.Create("shop");
        Figure.ScreenArea = FigureArea;
        Figure.IdleClip = "wave";
        Figure.Enable(true);
        Figure.DrawSkin(Game.DataController.EquipedSkin.Value);
    }

    public override void OnHide()
    {
        Field.Input.End();
        Figure.Enable(false);
        Figure.Object.Destroy();
        MainMenuCanvas.inst?.Show(true);
        ScreenManager.inst.SetOthersVisible(this, true);
    }

    protected void FocusWhenShown()
    {
        if (IsShown)
            Field.Input.Edit();
    }

    /// <param name="stage">Lies over the figure.</param>
    /// <param name="close">In the title bar, if it isn't one of the answers.</param>
    protected static SceneObject Build(FigureScreen<TData> screen, SceneObject stage, Label title, MButton? close, Element[] card, Element answers)
    {
        UiRect side = UiRect.Along(Anchor.Right, CardWidth);
        side.Shift = new(-SideMargin, -20);
        return UiKit.Overlay(screen,
            new SceneObject("stage") { screen.FigureArea, new PortraitRect(UiRect.Fill(new Insets(0, UprightCardHeight, 0, TopMargin))), stage },
            new SceneObject("side")
            {
                side, new PortraitRect(UiRect.At(Anchor.Bottom, new(CardWidth, UprightCardHeight))), new Column { Align = Anchor.Center, Spacing = 30 },
                UiKit.TitledCard(new(CardWidth, CardHeight), title, close, card), answers.Object,
            });
    }
}
