namespace Mirevale.Effects;

public class BulletImpactParticle : WorldParticle;
