using Mirevale.Core.Pointer;

namespace Mirevale.Ui.Widgets.Pointers;

/// <summary>Stands where the player puts a finger down, and tells in which direction he moves it and how far.</summary>
public class Joystick : Component, IPointerDown
{
    /// <summary>At its rim the value has length 1.</summary>
    public UiRect disc;

    /// <summary>Follows the finger up to the rim.</summary>
    public UiRect dot;

    UiGroup? _canvasGroup;
    Vector2 _pressWorldPos, _startAnchoredPosition;
    int _trackedFinger;

    /// <summary>At its end it tells the last direction once more, while the value is zero again.</summary>
    public event Action<JoystickEvent, Vector2>? OnEvent;

    public Vector2 value { get; private set; }

    public bool hasInput { get; private set; }

    public void Show(bool show) => disc.Object.Active = dot.Object.Active = show;

    public void SetInteractable(bool interactable) => _canvasGroup?.BlocksPointer = interactable;

    public void ResetPosition()
    {
        disc.Shift = _startAnchoredPosition;
        dot.Object.Position = Center;
    }

    public void OnPointerDown(UiPointer pointer)
    {
        (_pressWorldPos, _trackedFinger) = (pointer.Position, pointer.Finger);
        (hasInput, value, _startAnchoredPosition) = (true, default, disc.Shift);
        disc.Object.Position = _pressWorldPos;
        Show(true);
        OnEvent?.Invoke(JoystickEvent.Start, value);
    }

    protected override void OnCreated() => _canvasGroup = GetInParents<UiGroup>();

    protected override void OnEnabled() => dot.Object.Position = Center;

    protected override void OnDisabled()
    {
        if (hasInput)
            ResetPosition();
        (hasInput, value) = (false, default);
    }

    protected override void OnFrame()
    {
        if (!hasInput)
            return;
        bool isLost = !MInput.GetTouchByFingerId(_trackedFinger, out Touch touch) || touch.Phase == TouchPhase.Cancelled;
        if (!isLost)
            Follow(touch.Position);
        if (isLost || touch.Phase == TouchPhase.Ended)
            Release();
        else
            OnEvent?.Invoke(JoystickEvent.Update, value);
    }

    void Follow(Vector2 finger)
    {
        disc.Object.Position = _pressWorldPos;
        float radius = disc.Size.X * disc.Object.WorldScale.X / 2;
        Vector2 offset = finger - Center;
        value = Geometry.Normalize(offset) * Math.Min(offset.Length() / radius, 1);
        dot.Object.Position = Center + value * radius;
    }

    void Release()
    {
        Vector2 last = value;
        (hasInput, value) = (false, default);
        ResetPosition();
        OnEvent?.Invoke(JoystickEvent.End, last);
    }

    Vector2 Center => disc.Object.ToWorld(disc.Rect.Center);
}
