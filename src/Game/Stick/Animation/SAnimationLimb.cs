namespace Mirevale.Stick.Animation;

/// <summary>A limb of the skeleton. Its bone lies along its own x, from the joint to the tip.</summary>
public class SAnimationLimb : Component, ISLimb, IStickRigLimb
{
    public string limbName;
    public SceneObject t;

    /// <summary>The object's own angle when the joint is at 0.</summary>
    public float zeroAngle;

    /// <summary>A bare skeleton has none.</summary>
    public SpriteVisual? limbSpriteRenderer;

    public string Id => limbName;
    public SceneObject Root => Object;

    public string GetName() => limbName;
    public SceneObject GetTransform() => t;
    public SpriteVisual GetGraphics() => limbSpriteRenderer!;
    public Box GetBounds() => GetGraphics().Bounds;
}
