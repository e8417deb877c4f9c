namespace Mirevale.Gameplay.Worlds;

/// <summary>What a world looks like at a certain time of day.</summary>
public class TimeOfDay
{
    public Gradient Sky;
    public int StarCount;
    public Vector2 Sun = new(-5.6f, 5.4f);   // metres from the centre of the view
    public float SunScale = 1.2f;
    public Color SunColor = Color.White;

    /// <summary>Multiplies the colours of the clouds and the landscape.</summary>
    public Color Tint = Color.White;
}
