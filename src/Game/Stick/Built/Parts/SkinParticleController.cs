namespace Mirevale.Stick.Built.Parts;

/// <summary>Positions the particle emitter from its template.</summary>
public class SkinParticleController : SkinPartController
{
    public override Type SkinPartModelType => typeof(SkinParticle);
}
