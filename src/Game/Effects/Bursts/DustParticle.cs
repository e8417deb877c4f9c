namespace Mirevale.Effects.Bursts;

public class DustParticle : WorldParticle;
