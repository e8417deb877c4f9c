namespace Mirevale.Stick.Built.Parts;

/// <summary>A particle emitter on a limb. The controller's template defines the particles.</summary>
public class SkinParticle : SkinPartModel
{
    public override EPartType PartType => EPartType.Particle;
}
