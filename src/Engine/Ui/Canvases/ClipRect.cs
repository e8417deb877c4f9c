namespace Engine;

/// <summary>Cuts everything below its object to the object's rectangle, less the insets.</summary>
public class ClipRect : LayoutComponent
{
    public Insets Insets { get; set => Set(ref field, value); }

    /// <summary>In its object's units.</summary>
    internal Box Area => new(Object.Rect!.Area.Low + Insets.Low, Object.Rect.Area.High - Insets.High);
}
