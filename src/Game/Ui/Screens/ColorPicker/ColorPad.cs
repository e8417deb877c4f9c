namespace Mirevale.Ui.Screens.ColorPicker;

/// <summary>Reports where the player presses or drags, from 0 to 1 on each axis. Drags can leave this range.</summary>
public class ColorPad : Component, IPointerDown, IDrag
{
    public Action<Vector2>? PositionPicked;

    public void OnPointerDown(UiPointer pointer) => PickPosition(pointer);

    public void OnDrag(UiPointer pointer) => PickPosition(pointer);

    void PickPosition(UiPointer pointer)
    {
        Box area = Object.Get<UiRect>()!.Rect;
        PositionPicked?.Invoke((pointer.PositionIn(Object) - area.Low) / area.Size);
    }
}
