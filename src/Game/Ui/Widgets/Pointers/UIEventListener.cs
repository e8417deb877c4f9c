namespace Mirevale.Ui.Widgets.Pointers;

/// <summary>Tells what a pointer does to an element of the interface.</summary>
public class UIEventListener : Component, IClick, IPointerDown, IPointerUp
{
    public event Action? OnPointerClickEvent, OnPointerDownEvent, OnPointerUpEvent;

    public MReactiveProperty<bool> IsPressed { get; } = new(false);

    public virtual void OnClick(UiPointer pointer) => Tell(false, OnPointerClickEvent);

    public virtual void OnPointerDown(UiPointer pointer) => Tell(true, OnPointerDownEvent);

    /// <summary>Comes wherever the pointer is released.</summary>
    public virtual void OnPointerUp(UiPointer pointer) => Tell(false, OnPointerUpEvent);

    protected override void OnDisabled() => IsPressed.Value = false;

    void Tell(bool isPressed, Action? listeners)
    {
        IsPressed.Value = isPressed;
        listeners?.Invoke();
    }
}
