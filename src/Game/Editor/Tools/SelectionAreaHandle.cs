namespace Mirevale.Editor.Tools;

/// <summary>A handle for scaling or rotating the selection.</summary>
public class SelectionAreaHandle : Component, IPointerDown
{
    public SelectionHandleType Type;

    /// <summary>The direction from the frame's centre to the handle. Each component is −1, 0 or 1.</summary>
    public Vector2 LocalAxis;

    public event Action<SelectionAreaHandle>? OnPressed;

    /// <summary>The axes along which the handle scales the selection.</summary>
    public Axis2DFlags ScaleAxis => (LocalAxis.X != 0 ? Axis2DFlags.X : 0) | (LocalAxis.Y != 0 ? Axis2DFlags.Y : 0);

    public void OnPointerDown(UiPointer pointer) => OnPressed?.Invoke(this);
}
