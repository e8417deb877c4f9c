namespace Mirevale.Ui.Screens;

/// <summary>Shows a context menu.</summary>
public class OptionsPopupManager : Component
{
    const float FadeTime = 0.075f, MinWidth = 280;

    SceneObject _root;
    UiGroup _backgroundImageCanvasGroup;
    UIBackgroundClickMask _background;
    UiRect _popupRectT;
    bool _isShown;

    public static OptionsPopupManager inst { get; private set; }

    public void Init()
    {
        inst = this;
        _background.OnClickEvent += () => Show(Input.Pointer.IsDoubleClick);   // a double click on the button that opened the menu doesn't close it
    }

    public void Show(bool show)
    {
        _isShown = _backgroundImageCanvasGroup.Interactable = show;
        _root.Active = true;
        Tween.Stop(_backgroundImageCanvasGroup);
        _backgroundImageCanvasGroup.TweenAlpha(show ? 1 : 0, FadeTime).Then(() => _root.Active = _isShown);
    }

    /// <summary>Opens the menu next to a position in the window, in pixels.</summary>
    public void Draw(Vector2 position, List<PopupOption> options)
    {
        Show(true);
        _popupRectT.Object.DestroyAllChildren();
        foreach (PopupOption option in options)
            AddOption(option);
        PositionAt(position / App.Size);
    }

    internal static SceneObject Build()
    {
        var popup = new OptionsPopupManager { _backgroundImageCanvasGroup = new UiGroup { Alpha = 0 }, _background = new UIBackgroundClickMask(), _popupRectT = UiRect.At(Anchor.BottomLeft, default) };
        popup._root = new("root", active: false)
        {
            popup._backgroundImageCanvasGroup,
            new SceneObject("background") { popup._background, new Image { Color = Palette.Ink.Faded(0.4f) } },
            new SceneObject("popup") { popup._popupRectT, new FitContent { Width = true }, new LayoutSize { Min = new(MinWidth, float.NaN) }, UiKit.PanelImage("card"), new Column { Padding = 12, Spacing = 8 } },
        };
        return new("OptionsPopup") { new Canvas { Order = CanvasOrder.OptionsPopup }, popup, popup._root };
    }

    /// <summary>Places the menu next to a point, given as a fraction of the window size, and keeps all of it on screen.</summary>
    void PositionAt(Vector2 point)
    {
        Vector2 size = _popupRectT.Size / _root.Get<UiRect>()!.Size;
        Vector2 corner = new(point.X >= 0.5f ? 1 : 0, point.Y >= 0.5f ? 1 : 0);
        _popupRectT.Pivot = corner;
        _popupRectT.AnchorLow = _popupRectT.AnchorHigh = Vector2.Clamp(point, corner * size, Vector2.One - (Vector2.One - corner) * size);
    }

    void AddOption(PopupOption option)
    {
        MButton button = UiKit.Button();
        _popupRectT.Object.Add(button.Object);
        button.SetText(option.Text, Palette.TextColorOn(option.ButtonColor, option.TextColor));
        button.SetIcon(option.Icon);
        button.SetBackgroundColor(option.ButtonColor);
        button.SetInteractiable(option.IsInteractable);
        button.OnClickEvent += option.OnClick;
        if (option.CloseOnClick)
            button.OnClickEvent += () => Show(false);
    }
}
