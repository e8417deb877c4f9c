namespace Mirevale.Effects.Bursts;

public class BloodParticle : WorldParticle
{
    protected override bool IsPersistent => false;
}
