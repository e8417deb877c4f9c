namespace Mirevale.Unused.Widgets;

/// <summary>A button that raises events when pressed and released, even if the pointer has moved elsewhere by then.</summary>
public class UIButton : Component, IClick, IPointerDown, IPointerUp
{
    public event PointerEventAction? OnDownEvent;
    public event PointerEventAction? OnUpEvent;
    public event PointerEventAction? OnClickEvent;

    public bool isPressed { get; private set; }

    public void Unpress()
    {
        if (!isPressed)
            return;
        isPressed = false;
        OnUpEvent?.Invoke(null);
    }

    void IPointerDown.OnPointerDown(UiPointer pointer)
    {
        isPressed = true;
        OnDownEvent?.Invoke(pointer);
    }

    void IPointerUp.OnPointerUp(UiPointer pointer) => Unpress();

    void IClick.OnClick(UiPointer pointer) => OnClickEvent?.Invoke(pointer);
}
