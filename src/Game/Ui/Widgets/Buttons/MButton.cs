using Mirevale.Core.Pointer;

namespace Mirevale.Ui.Widgets.Buttons;

/// <summary>The button of every screen, and through <see cref="IsPressed"/> the held-down control of the levels.</summary>
public class MButton : Component, IButton, IClick, IPointerDown, IPointerUp
{
    /// <summary>Real seconds after it appears in which it can't be clicked by mistake.</summary>
    const double DeadTime = 0.1;

    /// <summary>In real seconds: whoever hammers on a key or the mouse always presses it again sooner.</summary>
    const double RequiredIdleTime = 0.8;

    /// <summary>As a share of the screen. Whoever has paused, and come so far to a button since it stands there, doesn't hammer, but means it.</summary>
    const float MinPointerTravel = 0.1f;

    public MButtonConfig Config;

    /// <summary>It acts when it goes down, not when it is let go of: in flight every moment counts.</summary>
    public bool ActsOnPress;

    /// <summary>What is seen of it.</summary>
    public UiRect Root;
    public UiGroup? CanvasGroup;
    public Label? Text;
    public Image? Icon;
    public Image? BackgroundImage;

    /// <summary>Lets a light run over it while it can be used.</summary>
    public UIEffectAnimator? UIEffectAnimator;

    static readonly List<UiHit> Hits = [];

    Routine? _animationTask;
    float? _defaultCanvasGroupAlpha;
    double _ignoreClickAfterEnableTimer;

    public event Action? OnClickEvent;

    public MReactiveProperty<bool> IsPressed { get; } = new(false);

    public bool RootIsActive => Root.Object.Active;

    public bool IsEnabled => RootIsActive;
    public bool IsInteractable => CanvasGroup?.Interactable != false;

    /// <summary>Whether the pointer could press it: not while it is hidden, greyed out or covered by a screen.</summary>
    internal bool CanBePressed()
    {
        UISimulatedInput.HitsAt(GetInParents<Canvas>()!.ToPixel(Root.Object.ToWorld(Root.Rect.Center)), Hits);
        return Hits is [var front, ..] && front.Object.GetInParents<MButton>() == this && GetInParents<UIContainer>() is not { IsShown: false };
    }

    public virtual void OnClickSubscribe(Action action) => OnClickEvent += action;

    public virtual void OnClickUnsubscribe(Action action) => OnClickEvent -= action;

    /// <summary>Shows or hides it.</summary>
    public void Enable(bool enable)
    {
        Root.Object.Active = enable;
        CanvasGroup?.BlocksPointer = enable;
        IsPressed.Value = false;
    }

    public void EnableRootGO(bool enable) => Object.Active = enable;

    /// <summary>Greys it out or back.</summary>
    public void SetInteractiable(bool interactable)
    {
        CanvasGroup!.BlocksPointer = CanvasGroup.Interactable = interactable;
        ShowAsInteractable(interactable);
    }

    /// <summary>A grey one that can still be clicked tells why it does nothing now.</summary>
    public void ShowAsInteractable(bool isReady)
    {
        CacheDefaultCanvasGroupAlpha();
        UIEffectAnimator?.Enabled = isReady;
        CanvasGroup!.Alpha = _defaultCanvasGroupAlpha!.Value * (isReady ? 1 : Config.DisabledOpacityMod);
    }

    /// <summary>Grey until he has held nothing for a moment: what can't be had back, and may appear under a hammering finger, is read first.</summary>
    public IEnumerator<After> DisableUntilInputReleased()
    {
        (Vector2 from, double lastInputTime, bool hasPaused) = (Input.Pointer.Position, Clock.RealNow, false);
        SetInteractiable(false);
        yield return After.True(() =>
        {
            hasPaused |= Clock.RealNow > lastInputTime + InputSystem.DeliberatePause;
            if (Input.AnyHeld && !(hasPaused && HasPointerMovedOnto(from)))
                lastInputTime = Clock.RealNow;
            return Clock.RealNow > lastInputTime + RequiredIdleTime;
        });
        SetInteractiable(true);
    }

    /// <summary>White, if no colour is given.</summary>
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

    /// <summary>A hidden one takes no room.</summary>
    public void EnableIcon(bool enable) => Icon!.Object.Active = enable;

    public void SetBackgroundSprite(Sprite sprite) => BackgroundImage!.Sprite = sprite;

    public void SetBackgroundColor(Color color) => BackgroundImage!.Color = color;

    /// <summary>Flashes in this colour.</summary>
    public void AnimateBackgroundColor(Color color, float fadeOutTime)
    {
        Tween.Complete(BackgroundImage!);
        Color originalColor = BackgroundImage!.Color;
        BackgroundImage.Color = color;
        BackgroundImage.TweenColor(originalColor, fadeOutTime).InRealTime();
    }

    public virtual void OnClick(UiPointer pointer) => Click();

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

    public virtual void OnPointerDown(UiPointer pointer) => IsPressed.Value = RootIsActive;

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

    void Animate(bool isPressed)
    {
        _animationTask?.Stop();
        if (!Object.ActiveInScene)
            return;
        AnimationCurve2D curve = isPressed ? Config.PressCurve : Config.UnpressCurve;
        float duration = isPressed ? Config.PressDuration : Config.UnpressDuration;
        _animationTask = Run(TimedTaskUtils.Lerp01(duration, realtime: true, t => Root.Object.Scale = curve.Evaluate(t)));
    }

    /// <summary>Whether the pointer lies on it, and has come a long way from there.</summary>
    bool HasPointerMovedOnto(Vector2 place)
    {
        Vector2 at = Input.Pointer.Position;
        return MInput.ScreenDistanceInPercentOfMinDimension(place, at) > MinPointerTravel && Root.Rect.Contains(Root.Object.ToLocal(GetInParents<Canvas>()!.ToWorld(at)));
    }

    void CacheDefaultCanvasGroupAlpha() => _defaultCanvasGroupAlpha ??= CanvasGroup?.Alpha;
}
