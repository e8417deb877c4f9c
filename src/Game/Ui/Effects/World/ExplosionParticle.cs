namespace Mirevale.Ui.Effects.World;

public class ExplosionParticle : WorldParticle;
