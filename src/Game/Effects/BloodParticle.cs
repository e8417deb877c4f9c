namespace Mirevale.Effects;

public class BloodParticle : WorldParticle
{
    protected override bool IsKept => false;
}
