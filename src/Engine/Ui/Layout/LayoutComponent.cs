namespace Engine;

/// <summary>A component whose values move rectangles.</summary>
public abstract class LayoutComponent : Component
{
    /// <summary>Writes a value; the rectangles follow if it is a new one.</summary>
    private protected void Set<T>(ref T field, T value)
    {
        if (Property.TrySet(ref field, value))
            Arrange();
    }

    /// <summary>The rectangles around are laid out anew when next read.</summary>
    private protected void Arrange()
    {
        if (HasObject)
            Object.Rect?.Invalidate();
    }

    private protected override void OnActiveChanged(bool on) => Arrange();
}
