namespace Mirevale.Stick.Animation;

/// <summary>A limb of the animated skeleton. Its bone runs along the local x axis, from the joint to the tip.</summary>
public class SAnimationLimb : Component, ISLimb, IStickRigLimb
{
    public string limbName;
    public SceneObject t;

    /// <summary>The limb's local angle at a joint angle of 0.</summary>
    public float zeroAngle;

    /// <summary>The limb's sprite, or null if the skeleton isn't drawn.</summary>
    public SpriteVisual? limbSpriteRenderer;

    public string Id => limbName;
    public SceneObject Root => Object;

    public string GetName() => limbName;
    public SceneObject GetTransform() => t;
    public SpriteVisual GetGraphics() => limbSpriteRenderer!;
    public Box GetBounds() => GetGraphics().Bounds;
}
