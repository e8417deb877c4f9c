namespace Mirevale.Ui.Effects.World;

public class DustParticle : WorldParticle;
