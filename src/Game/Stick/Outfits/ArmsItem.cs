using Mirevale.Stick.Skins;

namespace Mirevale.Stick.Outfits;

/// <summary>Clothes for both arms, attached to the upper arm nearer the camera.</summary>
public class ArmsItem : OutfitItem
{
    public OutfitItem rarm2Item, larm1Item, larm2Item;

    public override BodyPartType BodyPart => BodyPartType.Arms;
    protected override OutfitItem[] OtherLimbItems => [rarm2Item, larm1Item, larm2Item];
}
