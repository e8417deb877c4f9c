namespace Mirevale.Effects.Bursts;

public class BulletImpactParticle : WorldParticle;
