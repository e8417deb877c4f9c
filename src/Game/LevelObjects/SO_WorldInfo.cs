using Mirevale.Data.Content;

namespace Mirevale.LevelObjects;

/// <summary>A world's colours and backdrop.</summary>
public class SO_WorldInfo : DataAsset
{
    public WorldType WorldType;
    public Color CameraBackgroundColor;
    public Gradient ParallaxItemsGradient;
    public Sprite[] ParallaxItemsSprites = [];
}
