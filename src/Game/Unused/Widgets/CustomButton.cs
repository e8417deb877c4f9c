namespace Mirevale.Unused.Widgets;

/// <summary>A button that forwards all pointer events and tracks whether it's hovered over or pressed.</summary>
public class CustomButton : Component, IClick, IPointerDown, IPointerEnter, IPointerExit, IPointerUp
{
    readonly PointerEventAction?[] _listeners = new PointerEventAction?[Enum.GetValues<CustomButtonEventType>().Length];
    readonly Dictionary<PointerEventAction, CustomButtonEventType> _cachedEventActions = [];

    public event PointerEventAction OnPointerClickEvent { add => GetHandler(CustomButtonEventType.click) += value; remove => GetHandler(CustomButtonEventType.click) -= value; }
    public event PointerEventAction OnPointerDownEvent { add => GetHandler(CustomButtonEventType.pointer_down) += value; remove => GetHandler(CustomButtonEventType.pointer_down) -= value; }
    public event PointerEventAction OnPointerEnterEvent { add => GetHandler(CustomButtonEventType.pointer_enter) += value; remove => GetHandler(CustomButtonEventType.pointer_enter) -= value; }
    public event PointerEventAction OnPointerExitEvent { add => GetHandler(CustomButtonEventType.pointer_exit) += value; remove => GetHandler(CustomButtonEventType.pointer_exit) -= value; }
    public event PointerEventAction OnPointerUpEvent { add => GetHandler(CustomButtonEventType.pointer_up) += value; remove => GetHandler(CustomButtonEventType.pointer_up) -= value; }

    public CustomButtonState customButtonState { get; private set; }
    public CustomButtonPressureState customButtonPressureState { get; private set; }

    /// <summary>Adds an event handler. If the same handler is added for several types of event, <see cref="RemoveEvent"/> only removes it from the first.</summary>
    public void AddEvent(CustomButtonEventType type, PointerEventAction action)
    {
        if (Enum.IsDefined(type))
            GetHandler(type) += action;
        if (!_cachedEventActions.TryAdd(action, type))
            EngineLog.Error("Same event action added!");
    }

    public void RemoveEvent(PointerEventAction action)
    {
        if (_cachedEventActions.Remove(action, out CustomButtonEventType type) && Enum.IsDefined(type))
            GetHandler(type) -= action;
    }

    public virtual void OnClick(UiPointer? pointer) => Raise(CustomButtonEventType.click, pointer);

    public virtual void OnPointerDown(UiPointer? pointer)
    {
        (customButtonState, customButtonPressureState) = (CustomButtonState.pressed, CustomButtonPressureState.pressed);
        Raise(CustomButtonEventType.pointer_down, pointer);
    }

    public virtual void OnPointerUp(UiPointer? pointer)
    {
        (customButtonState, customButtonPressureState) = (CustomButtonState.hovered, CustomButtonPressureState.released);
        Raise(CustomButtonEventType.pointer_up, pointer);
    }

    public virtual void OnPointerEnter(UiPointer? pointer)
    {
        SetHoverState(CustomButtonState.hovered);
        Raise(CustomButtonEventType.pointer_enter, pointer);
    }

    public virtual void OnPointerExit(UiPointer? pointer)
    {
        SetHoverState(CustomButtonState.none);
        Raise(CustomButtonEventType.pointer_exit, pointer);
    }

    void SetHoverState(CustomButtonState state)
    {
        if (customButtonPressureState == CustomButtonPressureState.released)
            customButtonState = state;
    }

    ref PointerEventAction? GetHandler(CustomButtonEventType type) => ref _listeners[(int)type];

    void Raise(CustomButtonEventType type, UiPointer? pointer) => GetHandler(type)?.Invoke(pointer);
}
