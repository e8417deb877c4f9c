namespace Mirevale.Gameplay.Worlds;

/// <summary>The look of a world at a certain time of day.</summary>
public class TimeOfDay
{
    /// <summary>The colours of the sky, from top to bottom.</summary>
    public Gradient Sky;
    public int StarCount;
    public Vector2 Sun = new(-5.6f, 5.4f);   // metres from the centre of the view
    public float SunScale = 1.2f;

    public Color? Water;   // null for the world's usual colour

    /// <summary>Multiplies the colours of the clouds.</summary>
    public Color CloudTint = Color.White;

    /// <summary>Multiplies the colours of objects with a <see cref="DaylightTint"/>.</summary>
    public Color SceneryTint = Color.White;
}
