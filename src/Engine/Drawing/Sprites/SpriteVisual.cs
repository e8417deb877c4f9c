using System.Numerics;

namespace Engine;

public sealed class SpriteVisual : Visual
{
    const float MetresPerUnit = 1 / Sprite.UnitsPerMetre;

    /// <summary>The width of the transparent margin around a framed sprite, in metres.</summary>
    const float FrameMargin = 2 * MetresPerUnit;

    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            value?.EnsurePacked();
        }
    }

    public SpriteMode Mode;

    /// <summary>The sprite's size in metres, which plain mode ignores. The pivot keeps its relative position.</summary>
    public Vector2 Size = Vector2.One;

    public override Box LocalBounds
    {
        get
        {
            if (Sprite is null)
                return default;
            Vector2 size = Mode == SpriteMode.Plain ? Sprite.Size * MetresPerUnit : Size, low = -Sprite.Pivot / Sprite.Size * size;
            return new(low, low + size);
        }
    }

    internal override void Draw(IRenderer renderer, Camera camera)
    {
        if (Sprite is null)
            return;
        renderer.Use(Sprite.Texture, Shader, Values);
        if (Mode == SpriteMode.Plain)
        {
            DrawPart(renderer, LocalBounds, Sprite.Area, WorldMatrix);
            return;
        }
        if (Mode == SpriteMode.Framed)
        {
            Vector2 scale = new(new Vector2(WorldMatrix.M11, WorldMatrix.M12).Length(), new Vector2(WorldMatrix.M21, WorldMatrix.M22).Length());
            DrawParts(renderer, camera, new Box(LocalBounds.Low * scale, LocalBounds.High * scale).Expanded(FrameMargin), Matrix3x2.CreateScale(Vector2.One / scale) * WorldMatrix);
        }
        else
            DrawParts(renderer, camera, LocalBounds, WorldMatrix);
    }

    void DrawParts(IRenderer renderer, Camera camera, Box box, in Matrix3x2 transform)
    {
        if (!Matrix3x2.Invert(transform, out Matrix3x2 toLocal))
            return;
        foreach ((Box bounds, Box area) in new SpriteParts(Sprite!, Mode, box, MetresPerUnit, camera.CurrentView.Transformed(toLocal)))
            DrawPart(renderer, bounds, area, transform);
    }

    void DrawPart(IRenderer renderer, Box bounds, Box area, in Matrix3x2 transform)
    {
        if (Sprite!.Texture.CoveredRegions is not { } regions || Shader is not null)
        {
            renderer.DrawQuad(bounds, area, transform, Color);
            return;
        }
        Vector2 scale = bounds.Size / area.Size;
        foreach ((Box region, bool isOpaque) in regions)
            if (region.Overlaps(area))
            {
                Box visibleArea = region.ClampedTo(area);
                renderer.DrawQuad(new(bounds.Low + (visibleArea.Low - area.Low) * scale, bounds.Low + (visibleArea.High - area.Low) * scale), visibleArea, transform, Color, isOpaque);
            }
    }
}
