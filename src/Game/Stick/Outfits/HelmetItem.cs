using Mirevale.Stick.Skins;

namespace Mirevale.Stick.Outfits;

public class HelmetItem : OutfitItem
{
    public override BodyPartType BodyPart => BodyPartType.Head;
}
