namespace Mirevale.Ui.Effects;

public class BulletImpactParticle : WorldParticle;
