namespace Mirevale.Ui.Effects.World;

public class BulletImpactParticle : WorldParticle;
