namespace Mirevale.Stick.Built.Parts;

/// <summary>Places the emitter that its template carries.</summary>
public class SkinParticleController : SkinPartController
{
    public override Type SkinPartModelType => typeof(SkinParticle);
}
