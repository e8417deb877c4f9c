namespace Mirevale.Ui.Screens;

/// <summary>What lies over all screens, and is switched from everywhere: the note that the game is busy, the black cover and the strips of cutscenes, the options popup, and tips.</summary>
public class OverlayUI : Component
{
    const float BusyFade = 0.1f;

    public static OverlayUI inst;

    SceneObject _actionStripsRoot;
    UiGroup _fullblackCanvasGroup;
    UiGroup _overlayTextGroup;
    Label _overlayText;
    bool _isBusy;

    public void Init()
    {
        inst = this;
        Object.Add(Cover());
        Object.Add(BusyOverlay());
        Object.Add(OptionsPopupManager.Build()).Get<OptionsPopupManager>()!.Init();
        Object.Add(TooltipPopup.Build());
    }

    /// <summary>While the game waits for something, nothing below can be pressed. One call to hide is enough, whoever showed it.</summary>
    public void EnableOverlayTextScreen(bool enable, string? text)
    {
        Tween.Complete(_overlayTextGroup);
        _isBusy = enable;
        _overlayTextGroup.Object.Active = true;
        _overlayTextGroup.TweenAlpha(enable ? 1 : 0, BusyFade).Then(() => _overlayTextGroup.Object.Active = _isBusy);
        if (enable)
            _overlayText.Text = text ?? "";
    }

    /// <summary>Until what it gives is disposed, the player reads what he waits for.</summary>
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

    SceneObject Cover() => new("Cover")
    {
        new Canvas { Order = CanvasOrder.Cover },
        (_actionStripsRoot = new("strips", active: false) { Strip(Anchor.Top), Strip(Anchor.Bottom) }),
        new SceneObject("black", active: false) { (_fullblackCanvasGroup = new UiGroup { Alpha = 0 }), new Image { Color = Palette.Ink, CatchesPointer = false } },
    };

    SceneObject BusyOverlay() => new("Busy")
    {
        new Canvas { Order = CanvasOrder.BusyOverlay },
        new SceneObject("root", active: false)
        {
            (_overlayTextGroup = new UiGroup { Alpha = 0 }),
            new Image { Color = Palette.Ink.Faded(0.7f) },
            new SceneObject("note")
            {
                UiRect.At(Anchor.Center, new(420, 0)), new FitContent(), UiKit.PanelImage("card"), new Column { Padding = 28, Spacing = 16 },
                UiKit.Spinner().Object, (_overlayText = UiKit.Line().Wrapped().Centered()).Object,
            },
        },
    };

    static SceneObject Strip(Vector2 side) => new("strip") { UiRect.Along(side, 72), new Image { Color = Palette.Ink, CatchesPointer = false } };
}
