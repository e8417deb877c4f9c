namespace Mirevale.Editor.Tools;

/// <summary>Pulled to scale the selection, or led round it to turn it.</summary>
public class SelectionAreaHandle : Component, IPointerDown
{
    public SelectionHandleType Type;

    /// <summary>From the middle of the frame, in its own directions: −1, 0 or 1 each.</summary>
    public Vector2 LocalAxis;

    public event Action<SelectionAreaHandle>? OnPressed;

    /// <summary>Along which it scales.</summary>
    public Axis2DFlags ScaleAxis => (LocalAxis.X != 0 ? Axis2DFlags.X : 0) | (LocalAxis.Y != 0 ? Axis2DFlags.Y : 0);

    public void OnPointerDown(UiPointer pointer) => OnPressed?.Invoke(this);
}
