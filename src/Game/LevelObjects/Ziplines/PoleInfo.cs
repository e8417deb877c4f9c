namespace Mirevale.LevelObjects.Ziplines;

/// <summary>A pole that holds up a line. The origin is on the ground.</summary>
public class PoleInfo : Component
{
    public SpriteVisual spriteRend;   // sliced, so only the shaft is stretched
    public SceneObject Clamp;   // drawn on top of the line
    public float height = 3;   // metres, without the foot and head

    public Vector2 linePoint => Object.ToWorld(new(0, FootHeight)) + Object.Up * height;   // where the line is attached, in world space

    /// <summary>Adjusts the length of the pole to hold the line at the given height.</summary>
    public void SetLineHeight(float lineHeight)
    {
        height = lineHeight - FootHeight;
        UpdateVisuals();
    }

    public void UpdateVisuals()
    {
        spriteRend.Size = spriteRend.Size with { Y = FootHeight + height / Object.Scale.Y + HeadHeight };
        Clamp.Position = linePoint;
    }

    float FootHeight => spriteRend.Sprite!.Border.Y / Sprite.UnitsPerMetre;   // metres
    float HeadHeight => spriteRend.Sprite!.Border.W / Sprite.UnitsPerMetre;
}
