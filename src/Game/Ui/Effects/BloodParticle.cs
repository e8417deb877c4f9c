namespace Mirevale.Ui.Effects;

[NotBuilt]
public class BloodParticle : EnginePoolObject
{
    public Particles ps;

    /// <summary>Scales its size and speed; 0.4 is the usual splash.</summary>
    public void SetupParticle(float percent)
    {
    }
}
