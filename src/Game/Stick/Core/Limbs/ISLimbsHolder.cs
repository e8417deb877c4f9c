using Mirevale.Stick.Outfits;

namespace Mirevale.Stick.Core.Limbs;

/// <summary>One of a figure's two bodies: the skeleton or the ragdoll.</summary>
public interface ISLimbsHolder
{
    SOrientation Orientation { get; }
    StickModel ModelType { get; }
    ISLimb? GetLimb(string name);

    /// <summary>Returns all limbs, in the order of <see cref="SUtils.limbsNames"/>.</summary>
    ISLimb[] GetLimbs();
    SceneObject[]? GetGraphicsAnchors();
    void SetCurrentEquipedItems(List<OutfitItem>? items);
    List<OutfitItem>? GetCurrentEquipedItems();
    Box GetBounds();
}
