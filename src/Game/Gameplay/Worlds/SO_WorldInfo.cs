namespace Mirevale.Gameplay.Worlds;

/// <summary>The colours and background sprites of a world.</summary>
public class SO_WorldInfo : DataAsset
{
    public WorldType WorldType;
    public Color CameraBackgroundColor;
    public Color Water;

    public TimeOfDay UsualTime;

    /// <summary>Times of day that levels can choose instead of the usual one. Each needs a recoloured backdrop, e.g. "Worlds/backdrop-fancy-night".</summary>
    public Dictionary<string, TimeOfDay> OtherTimes = [];

    /// <summary>The colours of the floating background items, such as clouds, from nearest to farthest.</summary>
    public Gradient ParallaxItemsGradient;
    public Sprite[] ParallaxItemsSprites = [];
}
