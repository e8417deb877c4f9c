namespace Mirevale.Stick.Skins;

/// <summary>Which skin a part of the body wears.</summary>
public class SkinBodyPartData
{
    public SkinType Skin;
    public BodyPartType BodyPart;

    public SkinBodyPartData Copy() => new() { Skin = Skin, BodyPart = BodyPart };
}
