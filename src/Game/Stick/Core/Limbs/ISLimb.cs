namespace Mirevale.Stick.Core.Limbs;

/// <summary>A limb of one of a figure's bodies. The first child of its object is its picture; clothes and weapons hang below that.</summary>
public interface ISLimb
{
    string GetName();
    SceneObject GetTransform();
    SpriteVisual GetGraphics();
    Box GetBounds();
}
