using Mirevale.Core.Pointer;

namespace Mirevale.Ui.Widgets.Buttons;

/// <summary>The game's standard button. Controls that are held down use <see cref="IsPressed"/>.</summary>
public class MButton : Component, IButton, IClick, IPointerDown, IPointerUp
{
    const double DeadTime = 0.1;   // seconds, real time; ignores accidental clicks just after the button appears
    const double RequiredIdleTime = 0.8;   // seconds, real time; longer than the gaps when mashing keys
    const float MinPointerTravel = 0.1f;   // fraction of the screen; a pointer that has moved this far was aiming for the button

    public MButtonConfig Config;
    public bool ActsOnPress;   // react when pressed instead of when released
    public bool IsSwitch;   // a second click undoes the first, so a double-click counts as one click
    public UiRect Root;   // the visible part of the button
    public UiGroup? CanvasGroup;
    public Label? Text;
    public Image? Icon;
    public Image? BackgroundImage;
    public UIEffectAnimator? UIEffectAnimator;   // sweeps a shine across the button while it is enabled

    static readonly List<UiHit> Hits = [];

    Routine? _animationTask;
    float? _defaultCanvasGroupAlpha;
    double _ignoreClickAfterEnableTimer;
    bool _isClickThrough;

    public event Action? OnClickEvent;

    public MReactiveProperty<bool> IsPressed { get; } = new(false);

    public bool RootIsActive => Root.Object.Active;

    public bool IsEnabled => RootIsActive;
    public bool IsInteractable => CanvasGroup?.Interactable != false;

    /// <summary>Returns whether the player could press the button now, i.e. it isn't hidden, disabled or covered by a screen.</summary>
    internal bool CanBePressed()
    {
        CanvasGroup?.BlocksPointer |= _isClickThrough && IsInteractable;   // keys still press the button
        UISimulatedInput.FindHits(GetInParents<Canvas>()!.ToPixel(Root.Object.ToWorld(Root.Rect.Center)), Hits);
        CanvasGroup?.BlocksPointer &= !_isClickThrough;
        return Hits is [var front, ..] && front.Object.GetInParents<MButton>() == this && GetInParents<UIContainer>() is not { IsShown: false };
    }

    public virtual void OnClickSubscribe(Action action) => OnClickEvent += action;

    public virtual void OnClickUnsubscribe(Action action) => OnClickEvent -= action;

    /// <summary>Shows or hides the button.</summary>
    public void Enable(bool enable)
    {
        Root.Object.Active = enable;
        CanvasGroup?.BlocksPointer = enable;
        IsPressed.Value = false;
    }

    public void EnableRootGO(bool enable) => Object.Active = enable;

    /// <summary>Enables the button or greys it out.</summary>
    public void SetInteractiable(bool interactable)
    {
        CanvasGroup!.BlocksPointer = CanvasGroup.Interactable = interactable;
        ShowAsInteractable(interactable);
    }

    /// <summary>Greys out the button and lets clicks through to whatever is behind it. Its keys still work.</summary>
    public void SetClickThrough(bool isClickThrough)
    {
        _isClickThrough = isClickThrough;
        CanvasGroup!.BlocksPointer = IsInteractable && !isClickThrough;
        ShowAsInteractable(CanvasGroup.BlocksPointer);
    }

    /// <summary>Shows the button normally or greyed out, without disabling it, so a click can explain what is missing.</summary>
    public void ShowAsInteractable(bool isInteractable)
    {
        CacheDefaultCanvasGroupAlpha();
        UIEffectAnimator?.Enabled = isInteractable;
        CanvasGroup!.Alpha = _defaultCanvasGroupAlpha!.Value * (isInteractable ? 1 : Config.DisabledOpacityMod);
    }

    /// <summary>Disables the button until the player has paused for a moment, so mashing keys can't trigger something irreversible.</summary>
    public IEnumerator<After> DisableUntilInputReleased()
    {
        (Vector2 startPosition, double lastInputTime, bool hasPaused) = (Input.Pointer.Position, Clock.RealNow, false);
        SetInteractiable(false);
        yield return After.True(() =>
        {
            hasPaused |= Clock.RealNow > lastInputTime + InputSystem.DeliberatePause;
            if (Input.AnyHeld && !(hasPaused && HasPointerMovedOnto(startPosition)))
                lastInputTime = Clock.RealNow;
            return Clock.RealNow > lastInputTime + RequiredIdleTime;
        });
        SetInteractiable(true);
    }

    /// <summary>Sets the text. Its colour is white unless another one is given.</summary>
    public void SetText(string text, Color? color = null)
    {
        Text!.Text = text;
        Text.Color = color ?? Color.White;
    }

    public void SetIcon(Sprite? sprite)
    {
        Icon!.Sprite = sprite;
        EnableIcon(sprite != null);
    }

    public void EnableIcon(bool enable) => Icon!.Object.Active = enable;

    public void SetBackgroundSprite(Sprite sprite) => BackgroundImage!.Sprite = sprite;

    public void SetBackgroundColor(Color color) => BackgroundImage!.Color = color;

    /// <summary>Makes the background flash in the given colour.</summary>
    public void AnimateBackgroundColor(Color color, float fadeOutTime)
    {
        Tween.Complete(BackgroundImage!);
        Color originalColor = BackgroundImage!.Color;
        BackgroundImage.Color = color;
        BackgroundImage.TweenColor(originalColor, fadeOutTime).InRealTime();
    }

    public virtual void OnClick(UiPointer pointer)
    {
        if (!Ignores(pointer))
            Click();
    }

    public void Click()
    {
        IsPressed.Value = false;
        if (!ActsOnPress)
            InvokeClick();
    }

    void InvokeClick()
    {
        if (!RootIsActive || Clock.RealNow < _ignoreClickAfterEnableTimer)
            return;
        OnClickEvent?.Invoke();
        if (!Config.PlayClickSound)
            return;
        UIMisc.Instance.PlayClickSound();
        EffectsManager.Vibrate(HapticPreset.LightImpact);
    }

    public virtual void OnPointerDown(UiPointer pointer) => IsPressed.Value = RootIsActive && !Ignores(pointer);

    public void OnPointerUp(UiPointer pointer) => IsPressed.Value = false;

    protected override void OnCreated()
    {
        IsPressed.OnChanged += (_, isPressed) =>
        {
            Animate(isPressed);
            if (isPressed && ActsOnPress)
                InvokeClick();
        };
        CacheDefaultCanvasGroupAlpha();
    }

    protected override void OnEnabled()
    {
        IsPressed.Value = false;
        Root.Object.Scale = Vector2.One;
        _ignoreClickAfterEnableTimer = Clock.RealNow + DeadTime;
    }

    protected override void OnDisabled()
    {
        IsPressed.Value = false;
        StopRoutines();
    }

    bool Ignores(UiPointer pointer) => IsSwitch && pointer.IsDoubleClick;

    void Animate(bool isPressed)
    {
        _animationTask?.Stop();
        if (!Object.ActiveInScene)
            return;
        AnimationCurve2D curve = isPressed ? Config.PressCurve : Config.UnpressCurve;
        float duration = isPressed ? Config.PressDuration : Config.UnpressDuration;
        _animationTask = Run(TimedTaskUtils.Lerp01(duration, realtime: true, t => Root.Object.Scale = curve.Evaluate(t)));
    }

    /// <summary>Returns whether the pointer has moved onto the button from far enough away to show that the player was aiming for it.</summary>
    bool HasPointerMovedOnto(Vector2 startPosition)
    {
        Vector2 pointer = Input.Pointer.Position;
        return MInput.ScreenDistanceInPercentOfMinDimension(startPosition, pointer) > MinPointerTravel && Root.Rect.Contains(Root.Object.ToLocal(GetInParents<Canvas>()!.ToWorld(pointer)));
    }

    void CacheDefaultCanvasGroupAlpha() => _defaultCanvasGroupAlpha ??= CanvasGroup?.Alpha;
}
