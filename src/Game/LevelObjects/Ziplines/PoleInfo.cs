namespace Mirevale.LevelObjects.Ziplines;

/// <summary>Holds up a line. Its origin is the ground under it.</summary>
public class PoleInfo : Component
{
    /// <summary>Sliced: only its shaft grows.</summary>
    public SpriteVisual spriteRend;

    /// <summary>Lies over the line.</summary>
    public SceneObject Clamp;

    /// <summary>Of the shaft, in metres.</summary>
    public float height = 3;

    /// <summary>Where the line meets it.</summary>
    public Vector2 linePoint => Object.ToWorld(new(0, FootHeight)) + Object.Up * height;

    /// <summary>Grows, or shrinks, until the line meets it so high above the ground.</summary>
    public void SetLineHeight(float lineHeight)
    {
        height = lineHeight - FootHeight;
        Sync();
    }

    public void Sync()
    {
        spriteRend.Size = spriteRend.Size with { Y = FootHeight + height / Object.Scale.Y + HeadHeight };
        Clamp.Position = linePoint;
    }

    /// <summary>In metres.</summary>
    float FootHeight => spriteRend.Sprite!.Border.Y / Sprite.UnitsPerMetre;
    float HeadHeight => spriteRend.Sprite!.Border.W / Sprite.UnitsPerMetre;
}
