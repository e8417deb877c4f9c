namespace Mirevale.Stick.Skins;

public class HelmetItem : OutfitItem
{
    public override BodyPartType BodyPart => BodyPartType.Head;
}
