namespace Mirevale.Stick.Built.Parts;

/// <summary>Something that flies off a limb. What it is, its controller's template says.</summary>
public class SkinParticle : SkinPartModel
{
    public override EPartType PartType => EPartType.Particle;
}
