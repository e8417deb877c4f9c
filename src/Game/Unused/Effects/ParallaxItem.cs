namespace Mirevale.Unused.Effects;

/// <summary>A sprite scrolled by <see cref="CameraParallax"/>.</summary>
public class ParallaxItem
{
    public SceneObject root;
    public float scrollFactor = 1;
    public Vector2 clampBoxBounds;   // the sprite's size at the camera's current zoom
    public Vector2 clampBoxStartBounds;   // the sprite's size at the camera's initial zoom
}
