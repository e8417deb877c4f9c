using Mirevale.Stick.Skins;

namespace Mirevale.Stick.Outfits;

/// <summary>Clothes for both legs, attached to the thigh nearer the camera.</summary>
public class FootsItem : OutfitItem
{
    public OutfitItem rleg2Item, rleg3Item, lleg1Item, lleg2Item, lleg3Item;

    public override BodyPartType BodyPart => BodyPartType.Legs;
    protected override OutfitItem[] OtherLimbItems => [rleg2Item, rleg3Item, lleg1Item, lleg2Item, lleg3Item];
}
