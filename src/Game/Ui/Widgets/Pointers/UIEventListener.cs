namespace Mirevale.Ui.Widgets.Pointers;

/// <summary>Raises events when the player clicks, presses or releases a UI element.</summary>
public class UIEventListener : Component, IClick, IPointerDown, IPointerUp
{
    public event Action? OnPointerClickEvent, OnPointerDownEvent, OnPointerUpEvent;

    public MReactiveProperty<bool> IsPressed { get; } = new(false);

    public virtual void OnClick(UiPointer pointer) => Notify(false, OnPointerClickEvent);

    public virtual void OnPointerDown(UiPointer pointer) => Notify(true, OnPointerDownEvent);

    /// <summary>Called even if the pointer has left the element by then.</summary>
    public virtual void OnPointerUp(UiPointer pointer) => Notify(false, OnPointerUpEvent);

    protected override void OnDisabled() => IsPressed.Value = false;

    void Notify(bool isPressed, Action? listeners)
    {
        IsPressed.Value = isPressed;
        listeners?.Invoke();
    }
}
