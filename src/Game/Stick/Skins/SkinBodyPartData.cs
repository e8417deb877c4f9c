namespace Mirevale.Stick.Skins;

/// <summary>The skin worn on a body part.</summary>
public class SkinBodyPartData
{
    public SkinType Skin;
    public BodyPartType BodyPart;

    public SkinBodyPartData Copy() => new() { Skin = Skin, BodyPart = BodyPart };
}
