namespace Mirevale.Ui.Effects;

public class ExplosionParticle : WorldParticle;
