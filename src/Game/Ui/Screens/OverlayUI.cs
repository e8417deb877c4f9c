namespace Mirevale.Ui.Screens;

/// <summary>Manages the overlays above all screens: the busy indicator, black fades, cutscene bars, context menus and tooltips.</summary>
public class OverlayUI : Component
{
    const float BusyFadeTime = 0.1f;

    public static OverlayUI inst;

    SceneObject _actionStripsRoot;
    UiGroup _fullblackCanvasGroup;
    UiGroup _overlayTextGroup;
    Label _overlayText;
    bool _isBusy;

    public void Init()
    {
        inst = this;
        Object.Add(CreateCover());
        Object.Add(CreateBusyOverlay());
        Object.Add(OptionsPopupManager.Build()).Get<OptionsPopupManager>()!.Init();
        Object.Add(TooltipPopup.Build());
    }

    /// <summary>Shows or hides a message that blocks the UI while the game is busy. Calls aren't counted, so a single call hides the message.</summary>
    public void EnableOverlayTextScreen(bool enable, string? text)
    {
        Tween.Complete(_overlayTextGroup);
        _isBusy = enable;
        _overlayTextGroup.Object.Active = true;
        _overlayTextGroup.TweenAlpha(enable ? 1 : 0, BusyFadeTime).Then(() => _overlayTextGroup.Object.Active = _isBusy);
        if (enable)
            _overlayText.Text = text ?? "";
    }

    /// <summary>Tells the player what the game is waiting for, until the returned object is disposed.</summary>
    public DisposableAction ShowBusy(string key)
    {
        EnableOverlayTextScreen(true, MFormat.Localize(key));
        return new(() => EnableOverlayTextScreen(false, null));
    }

    public void EnableFullblack(bool enable)
    {
        Tween.Stop(_fullblackCanvasGroup);
        _fullblackCanvasGroup.Object.Active = enable;
        _fullblackCanvasGroup.Alpha = enable ? 1 : 0;
    }

    public void EnableFullblackLerp(bool enable, float lerpTime)
    {
        _fullblackCanvasGroup.Object.Active = true;
        Tween.Complete(_fullblackCanvasGroup);
        _fullblackCanvasGroup.TweenAlpha(enable ? 1 : 0, lerpTime);
    }

    public bool IsCutscene => _actionStripsRoot.Active;

    public void EnableActionStrips(bool enable) => _actionStripsRoot.Active = enable;

    SceneObject CreateCover() => new("Cover")
    {
        new Canvas { Order = CanvasOrder.Cover },
        (_actionStripsRoot = new("strips", active: false) { CreateStrip(Anchor.Top), CreateStrip(Anchor.Bottom) }),
        new SceneObject("black", active: false) { (_fullblackCanvasGroup = new UiGroup { Alpha = 0 }), new Image { Color = Palette.Ink, CatchesPointer = false } },
    };

    SceneObject CreateBusyOverlay() => new("Busy")
    {
        new Canvas { Order = CanvasOrder.BusyOverlay },
        new SceneObject("root", active: false)
        {
            (_overlayTextGroup = new UiGroup { Alpha = 0 }),
            new Image { Color = Palette.Ink.Faded(0.7f) },
            new SceneObject("message")
            {
                UiRect.At(Anchor.Center, new(420, 0)), new FitContent(), UiKit.PanelImage("card"), new Column { Padding = 28, Spacing = 16 },
                UiKit.Spinner().Object, (_overlayText = UiKit.Line().Wrapped().Centered()).Object,
            },
        },
    };

    static SceneObject CreateStrip(Vector2 side) => new("strip") { UiRect.Along(side, 72), new Image { Color = Palette.Ink, CatchesPointer = false } };
}
