namespace Mirevale.Ui.Effects.World;

public class BloodParticle : WorldParticle
{
    protected override bool IsKept => false;
}
