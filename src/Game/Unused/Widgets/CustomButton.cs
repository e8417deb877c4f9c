namespace Mirevale.Unused.Widgets;

/// <summary>Passes on every event of the pointer, and knows what the pointer does to it.</summary>
public class CustomButton : Component, IClick, IPointerDown, IPointerEnter, IPointerExit, IPointerUp
{
    readonly PointerEventAction?[] _listeners = new PointerEventAction?[Enum.GetValues<CustomButtonEventType>().Length];
    readonly Dictionary<PointerEventAction, CustomButtonEventType> _cachedEventActions = [];

    public event PointerEventAction OnPointerClickEvent { add => Of(CustomButtonEventType.click) += value; remove => Of(CustomButtonEventType.click) -= value; }
    public event PointerEventAction OnPointerDownEvent { add => Of(CustomButtonEventType.pointer_down) += value; remove => Of(CustomButtonEventType.pointer_down) -= value; }
    public event PointerEventAction OnPointerEnterEvent { add => Of(CustomButtonEventType.pointer_enter) += value; remove => Of(CustomButtonEventType.pointer_enter) -= value; }
    public event PointerEventAction OnPointerExitEvent { add => Of(CustomButtonEventType.pointer_exit) += value; remove => Of(CustomButtonEventType.pointer_exit) -= value; }
    public event PointerEventAction OnPointerUpEvent { add => Of(CustomButtonEventType.pointer_up) += value; remove => Of(CustomButtonEventType.pointer_up) -= value; }

    public CustomButtonState customButtonState { get; private set; }
    public CustomButtonPressureState customButtonPressureState { get; private set; }

    /// <summary>Of an action that is added twice, the first type is remembered.</summary>
    public void AddEvent(CustomButtonEventType type, PointerEventAction action)
    {
        if (Enum.IsDefined(type))
            Of(type) += action;
        if (!_cachedEventActions.TryAdd(action, type))
            EngineLog.Error("Same event action added!");
    }

    public void RemoveEvent(PointerEventAction action)
    {
        if (_cachedEventActions.Remove(action, out CustomButtonEventType type) && Enum.IsDefined(type))
            Of(type) -= action;
    }

    public virtual void OnClick(UiPointer? pointer) => Tell(CustomButtonEventType.click, pointer);

    public virtual void OnPointerDown(UiPointer? pointer)
    {
        (customButtonState, customButtonPressureState) = (CustomButtonState.pressed, CustomButtonPressureState.pressed);
        Tell(CustomButtonEventType.pointer_down, pointer);
    }

    public virtual void OnPointerUp(UiPointer? pointer)
    {
        (customButtonState, customButtonPressureState) = (CustomButtonState.hovered, CustomButtonPressureState.released);
        Tell(CustomButtonEventType.pointer_up, pointer);
    }

    public virtual void OnPointerEnter(UiPointer? pointer)
    {
        Hover(CustomButtonState.hovered);
        Tell(CustomButtonEventType.pointer_enter, pointer);
    }

    public virtual void OnPointerExit(UiPointer? pointer)
    {
        Hover(CustomButtonState.none);
        Tell(CustomButtonEventType.pointer_exit, pointer);
    }

    void Hover(CustomButtonState state)
    {
        if (customButtonPressureState == CustomButtonPressureState.released)
            customButtonState = state;
    }

    ref PointerEventAction? Of(CustomButtonEventType type) => ref _listeners[(int)type];

    void Tell(CustomButtonEventType type, UiPointer? pointer) => Of(type)?.Invoke(pointer);
}
