using Mirevale.Stick.Skins;

namespace Mirevale.Stick.Clothes;

public class HelmetItem : OutfitItem
{
    public override BodyPartType BodyPart => BodyPartType.Head;
}
