namespace Mirevale.Unused.Effects;

/// <summary>A picture that a CameraParallax scrolls.</summary>
public class ParallaxItem
{
    public SceneObject root;
    public float scrollFactor = 1;

    /// <summary>Its size, for telling when it has left the view.</summary>
    public Vector2 clampBoxBounds;

    /// <summary>The same at the camera's first size.</summary>
    public Vector2 clampBoxStartBounds;
}
