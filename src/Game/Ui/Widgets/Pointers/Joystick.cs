using Mirevale.Core.Pointer;

namespace Mirevale.Ui.Widgets.Pointers;

/// <summary>Appears under the player's finger and reports how far and in which direction it moves.</summary>
public class Joystick : Component, IPointerDown
{
    public UiRect disc;   // at its edge, the value has a length of 1
    public UiRect dot;   // follows the finger up to the edge of the disc

    UiGroup? _canvasGroup;
    Vector2 _pressWorldPos, _startAnchoredPosition;
    int _trackedFinger;

    /// <summary>Raised with the joystick's value. On release, passes the last value before the release, because <see cref="value"/> is already zero.</summary>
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

    void Follow(Vector2 fingerPosition)
    {
        disc.Object.Position = _pressWorldPos;
        float radius = disc.Size.X * disc.Object.WorldScale.X / 2;
        Vector2 offset = fingerPosition - Center;
        value = Geometry.Normalize(offset) * Math.Min(offset.Length() / radius, 1);
        dot.Object.Position = Center + value * radius;
    }

    void Release()
    {
        Vector2 lastValue = value;
        (hasInput, value) = (false, default);
        ResetPosition();
        OnEvent?.Invoke(JoystickEvent.End, lastValue);
    }

    Vector2 Center => disc.Object.ToWorld(disc.Rect.Center);
}
