using System.Numerics;

namespace Engine;

/// <summary>
/// What an object asks for in a row, column or grid. A direction left out (NaN) is asked of what stands on the object: a layout or a text;
/// else of its rectangle's Extra; else of its picture.
/// </summary>
public sealed class LayoutSize(float width = float.NaN, float height = float.NaN) : LayoutPart
{
    public Vector2 Wanted { get; set => Set(ref field, value); } = new(width, height);

    /// <summary>How far it may shrink where room is short, but never below what stands on it. Left out, a wanted size is kept.</summary>
    public Vector2 Least { get; set => Set(ref field, value); } = new(float.NaN);

    /// <summary>Its share of the spare room, against that of its neighbours.</summary>
    public float Flexible { get; set => Set(ref field, value); }

    internal Need Width(Need content) => Over(content, Wanted.X, Least.X);
    internal Need Height(Need content) => Over(content, Wanted.Y, Least.Y);

    Need Over(Need content, float wanted, float least)
    {
        if (float.IsNaN(wanted))
            (wanted, least) = (content.Wanted, float.MaxNumber(least, content.Least));
        else if (float.IsNaN(least))
            least = wanted;
        return new(least, Math.Max(least, wanted), Flexible);
    }
}
