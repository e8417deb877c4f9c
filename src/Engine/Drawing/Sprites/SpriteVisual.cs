using System.Numerics;

namespace Engine;

/// <summary>Shows a sprite at its object.</summary>
public sealed class SpriteVisual : Visual
{
    /// <summary>Of a drawing, in metres.</summary>
    const float Unit = 1 / Sprite.UnitsPerMetre;

    /// <summary>So much of a framed picture lies around its size.</summary>
    const float FrameMargin = 2 * Unit;

    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            value?.Prepare();
        }
    }

    public SpriteMode Mode;

    /// <summary>When sliced or tiled. Its pivot lies where the sprite's does, in proportion.</summary>
    public Vector2 Size = Vector2.One;

    public override Box LocalBounds
    {
        get
        {
            if (Sprite is null)
                return default;
            Vector2 size = Mode == SpriteMode.Plain ? Sprite.Size * Unit : Size, low = -Sprite.Pivot / Sprite.Size * size;
            return new(low, low + size);
        }
    }

    internal override void Draw(IPainter painter, Camera camera)
    {
        if (Sprite is null)
            return;
        painter.Use(Sprite.Texture, Shader, Values);
        if (Mode == SpriteMode.Plain)
        {
            DrawPart(painter, LocalBounds, Sprite.Area, Place);
            return;
        }
        if (Mode == SpriteMode.Framed)
        {
            Vector2 scale = new(new Vector2(Place.M11, Place.M12).Length(), new Vector2(Place.M21, Place.M22).Length());
            DrawParts(painter, camera, new Box(LocalBounds.Low * scale, LocalBounds.High * scale).Grown(FrameMargin), Matrix3x2.CreateScale(Vector2.One / scale) * Place);
        }
        else
            DrawParts(painter, camera, LocalBounds, Place);
    }

    void DrawParts(IPainter painter, Camera camera, Box box, in Matrix3x2 place)
    {
        if (!Matrix3x2.Invert(place, out Matrix3x2 back))
            return;
        foreach ((Box part, Box area) in new SpriteParts(Sprite!, Mode, box, Unit, camera.Seen.Through(back)))
            DrawPart(painter, part, area, place);
    }

    void DrawPart(IPainter painter, Box part, Box area, in Matrix3x2 place)
    {
        if (Sprite!.Texture.Covers is not { } covers || Shader is not null)
        {
            painter.Quad(part, area, place, Color);
            return;
        }
        Vector2 scale = part.Size / area.Size;
        foreach ((Box cover, bool hides) in covers)
            if (cover.Overlaps(area))
            {
                Box seen = cover.Cut(area);
                painter.Quad(new(part.Low + (seen.Low - area.Low) * scale, part.Low + (seen.High - area.Low) * scale), seen, place, Color, hides);
            }
    }
}
