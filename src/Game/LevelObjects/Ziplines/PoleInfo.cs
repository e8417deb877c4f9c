namespace Mirevale.LevelObjects.Ziplines;

/// <summary>Holds up a line. Its origin is the ground under it.</summary>
public class PoleInfo : Component
{
    /// <summary>Sliced: only its shaft grows.</summary>
    public SpriteVisual spriteRend;

    /// <summary>Of the shaft, in metres.</summary>
    public float height = 3;

    /// <summary>Where the line meets it.</summary>
    public Vector2 linePoint => Object.ToWorld(new(0, Foot)) + Object.Up * height;

    public void Sync() => spriteRend.Size = spriteRend.Size with { Y = Foot + height / Object.Scale.Y + Head };

    /// <summary>In metres; a hundred units of a drawing are one.</summary>
    float Foot => spriteRend.Sprite!.Border.Y / 100;
    float Head => spriteRend.Sprite!.Border.W / 100;
}
