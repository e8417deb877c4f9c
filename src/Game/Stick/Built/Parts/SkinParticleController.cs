namespace Mirevale.Stick.Built.Parts;

/// <summary>Draws a <see cref="SkinParticle"/> with the emitter from its template.</summary>
public class SkinParticleController : SkinPartController
{
    public override Type SkinPartModelType => typeof(SkinParticle);
}
