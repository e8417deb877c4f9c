namespace Mirevale.Ui.Widgets.Pointers;

/// <summary>Tells what a pointer does to an element of the interface.</summary>
public class UIEventListener : Component, IClick, IPointerDown, IPointerUp
{
    public event Action? OnPointerClickEvent, OnPointerDownEvent, OnPointerUpEvent;

    public MReactiveProperty<bool> IsPressed { get; } = new(false);

    public virtual void OnClick(UiPointer pointer) => Notify(false, OnPointerClickEvent);

    public virtual void OnPointerDown(UiPointer pointer) => Notify(true, OnPointerDownEvent);

    /// <summary>Comes wherever the pointer is released.</summary>
    public virtual void OnPointerUp(UiPointer pointer) => Notify(false, OnPointerUpEvent);

    protected override void OnDisabled() => IsPressed.Value = false;

    void Notify(bool isPressed, Action? listeners)
    {
        IsPressed.Value = isPressed;
        listeners?.Invoke();
    }
}
