using System.Numerics;

namespace Engine;

/// <summary>
/// The size an object requests in a row or column. Dimensions that aren't set (NaN) come from the object's layout or text. Without either, they come from
/// its rectangle's <see cref="UiRect.ExtraSize"/> or, if that is 0, from its image.
/// </summary>
public sealed class LayoutSize(float width = float.NaN, float height = float.NaN) : LayoutComponent
{
    public Vector2 Preferred { get; set => Set(ref field, value); } = new(width, height);

    /// <summary>The minimum size when space is short. If it isn't set, a preferred size never shrinks.</summary>
    public Vector2 Min { get; set => Set(ref field, value); } = new(float.NaN);

    /// <summary>How much of any spare space the object gets, relative to its neighbours.</summary>
    public float Flexible { get; set => Set(ref field, value); }

    internal SizeRequest Width(SizeRequest content) => Override(content, Preferred.X, Min.X);
    internal SizeRequest Height(SizeRequest content) => Override(content, Preferred.Y, Min.Y);

    SizeRequest Override(SizeRequest content, float preferred, float min)
    {
        if (float.IsNaN(preferred))
            (preferred, min) = (content.Preferred, float.MaxNumber(min, content.Min));
        else if (float.IsNaN(min))
            min = preferred;
        return new(min, Math.Max(min, preferred), Flexible);
    }
}
