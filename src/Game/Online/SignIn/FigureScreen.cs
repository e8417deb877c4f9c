using Mirevale.Menus.Main;
using Mirevale.Menus.Preview;
using Mirevale.Ui.Layout;

namespace Mirevale.Online.SignIn;

/// <summary>Asks the player for information about themselves, on a card next to their figure. In a portrait window, the figure is above the card.</summary>
public abstract class FigureScreen<TData> : UIContainer<TData> where TData : IContainerData
{
    const float CardWidth = 600, CardHeight = 340, SideMargin = 60;

    const float BottomMargin = 124,   // below the figure's feet
        TopMargin = 60;   // above the figure's hat

    const float PortraitCardHeight = 560;

    /// <summary>The part of the window that shows the figure.</summary>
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
        Field.Input.EndEditing();
        Figure.Enable(false);
        Figure.Object.Destroy();
        MainMenuCanvas.inst?.Show(true);
        ScreenManager.inst.SetOthersVisible(this, true);
    }

    protected void FocusWhenShown()
    {
        if (IsShown)
            Field.Input.StartEditing();
    }

    /// <param name="overlay">Elements in front of the figure.</param>
    /// <param name="closeButton">The button in the title bar, or null if there is none.</param>
    protected static SceneObject Build(FigureScreen<TData> screen, SceneObject overlay, Label title, MButton? closeButton, UiElement[] cardContent, UiElement buttons)
    {
        UiRect cardRect = UiRect.Along(Anchor.Right, CardWidth);
        cardRect.Shift = new(-SideMargin, -20);
        return UiKit.Overlay(screen,
            new SceneObject("stage") { screen.FigureArea, new PortraitRect(UiRect.Fill(new Insets(0, PortraitCardHeight, 0, TopMargin))), overlay },
            new SceneObject("side")
            {
                cardRect, new PortraitRect(UiRect.At(Anchor.Bottom, new(CardWidth, PortraitCardHeight))), new Column { Align = Anchor.Center, Spacing = 30 },
                UiKit.TitledCard(new(CardWidth, CardHeight), title, closeButton, cardContent), buttons.Object,
            });
    }
}
