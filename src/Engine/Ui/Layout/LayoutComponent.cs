namespace Engine;

/// <summary>A component whose values affect the layout.</summary>
public abstract class LayoutComponent : Component
{
    /// <summary>Sets a value, and invalidates the layout if the value has changed.</summary>
    private protected void Set<T>(ref T field, T value)
    {
        if (Property.TrySet(ref field, value))
            InvalidateLayout();
    }

    /// <summary>Invalidates the layout around the object. It is updated when next read.</summary>
    private protected void InvalidateLayout()
    {
        if (HasObject)
            Object.Rect?.Invalidate();
    }

    private protected override void OnActiveChanged(bool isActive) => InvalidateLayout();
}
