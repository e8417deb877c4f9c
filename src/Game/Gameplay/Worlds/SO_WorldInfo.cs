namespace Mirevale.Gameplay.Worlds;

/// <summary>A world's colours and backdrop.</summary>
public class SO_WorldInfo : DataAsset
{
    public WorldType WorldType;
    public Color CameraBackgroundColor;
    public Color Water;

    /// <summary>From the top of what a level's view can see to its bottom.</summary>
    public Gradient Sky;

    /// <summary>Of scattered items, clouds mostly: from the nearest to the farthest.</summary>
    public Gradient ParallaxItemsGradient;
    public Sprite[] ParallaxItemsSprites = [];
}
