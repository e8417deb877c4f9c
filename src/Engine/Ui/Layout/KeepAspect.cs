using System.Numerics;

namespace Engine;

/// <summary>Keeps a rectangle's aspect ratio by resizing it around its pivot.</summary>
public sealed class KeepAspect : LayoutComponent
{
    public AspectMode Mode { get; set => Set(ref field, value); } = AspectMode.Inside;

    public float Ratio { get; set => Set(ref field, value); } = 1;   // width / height

    internal Vector2 GetSize(Vector2 available)
    {
        bool isWide = available.X > available.Y * Ratio;
        return Mode switch
        {
            AspectMode.None => available,
            AspectMode.WidthFromHeight => FromHeight(available.Y),
            AspectMode.HeightFromWidth => FromWidth(available.X),
            _ => isWide == (Mode == AspectMode.Inside) ? FromHeight(available.Y) : FromWidth(available.X),
        };
    }

    Vector2 FromHeight(float height) => new(height * Ratio, height);
    Vector2 FromWidth(float width) => new(width, width / Ratio);
}
