namespace Mirevale.Effects;

public class DustParticle : WorldParticle;
