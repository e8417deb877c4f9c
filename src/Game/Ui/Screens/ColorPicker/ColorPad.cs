namespace Mirevale.Ui.Screens.ColorPicker;

/// <summary>Tells where it is pressed, and where the pointer goes from there: from 0 to 1 across it, and beyond.</summary>
public class ColorPad : Component, IPointerDown, IDrag
{
    public Action<Vector2>? Pointed;

    public void OnPointerDown(UiPointer pointer) => Point(pointer);

    public void OnDrag(UiPointer pointer) => Point(pointer);

    void Point(UiPointer pointer)
    {
        Box area = Object.Get<UiRect>()!.Rect;
        Pointed?.Invoke((pointer.PositionIn(Object) - area.Low) / area.Size);
    }
}
