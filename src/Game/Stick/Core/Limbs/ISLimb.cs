namespace Mirevale.Stick.Core.Limbs;

/// <summary>A limb of a figure's skeleton or ragdoll. The first child of its object is the sprite that clothes and weapons are attached to.</summary>
public interface ISLimb
{
    string GetName();
    SceneObject GetTransform();
    SpriteVisual GetGraphics();
    Box GetBounds();
}
