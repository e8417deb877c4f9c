namespace Mirevale.Ui.Effects;

public class DustParticle : WorldParticle;
