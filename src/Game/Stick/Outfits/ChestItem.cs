using Mirevale.Stick.Skins;

namespace Mirevale.Stick.Outfits;

/// <summary>Clothes for the torso, attached to the lowest part of the spine.</summary>
public class ChestItem : OutfitItem
{
    public OutfitItem spine1Item, spine2Item;

    public override BodyPartType BodyPart => BodyPartType.Torso;
    protected override OutfitItem[] OtherLimbItems => [spine1Item, spine2Item];
}
