namespace Engine;

/// <summary>Clips everything below its object to the object's rectangle, minus the insets.</summary>
public class ClipRect : LayoutComponent
{
    public Insets Insets { get; set => Set(ref field, value); }

    /// <summary>The visible area, in local space.</summary>
    internal Box Area => new(Object.Rect!.Area.Low + Insets.Low, Object.Rect.Area.High - Insets.High);
}
