using System.Numerics;

namespace Engine;

/// <summary>
/// What an object asks for in a row, column or grid. A direction left out (NaN) is asked of what stands on the object: a layout or a text;
/// else of its rectangle's Extra; else of its picture.
/// </summary>
public sealed class LayoutSize(float width = float.NaN, float height = float.NaN) : LayoutComponent
{
    public Vector2 Preferred { get; set => Set(ref field, value); } = new(width, height);

    /// <summary>How far it may shrink where room is short, but never below what stands on it. Left out, a wanted size is kept.</summary>
    public Vector2 Min { get; set => Set(ref field, value); } = new(float.NaN);

    /// <summary>Its share of the spare room, against that of its neighbours.</summary>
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
