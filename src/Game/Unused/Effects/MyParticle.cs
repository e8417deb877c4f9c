namespace Mirevale.Unused.Effects;

/// <summary>Destroys a particle effect after a while.</summary>
public class MyParticle : Component
{
    public float poolDelay = 1;   // seconds

    protected override void OnCreated() => Object.Destroy(delay: poolDelay);
}
