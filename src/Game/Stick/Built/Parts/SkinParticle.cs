namespace Mirevale.Stick.Built.Parts;

/// <summary>A particle emitter on a limb. The particles themselves are defined by the template of <see cref="SkinParticleController"/>.</summary>
public class SkinParticle : SkinPartModel
{
    public override EPartType PartType => EPartType.Particle;
}
