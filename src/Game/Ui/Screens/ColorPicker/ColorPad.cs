namespace Mirevale.Ui.Screens.ColorPicker;

/// <summary>Tells where it is pressed, and where the pointer goes from there: from 0 to 1 across it, and beyond.</summary>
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
