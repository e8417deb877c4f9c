namespace Mirevale.Unused.Effects;

/// <summary>Ends an effect that is used once.</summary>
public class MyParticle : Component
{
    public float poolDelay = 1;

    protected override void OnCreated() => Object.Destroy(after: poolDelay);
}
