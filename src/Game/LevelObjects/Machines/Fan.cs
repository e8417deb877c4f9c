namespace Mirevale.LevelObjects.Machines;

/// <summary>Lies at the far end of its wind, which blows along its up axis and grows weaker on the way.</summary>
public class Fan : Component, ITriggerListener
{
    public float force;

    /// <summary>Of the wind: it pushes less whoever flies along with it, and nobody who is as fast. So one comes to rest on it.</summary>
    public float maxVelocity;
    public ForceKind forceMode = ForceKind.Acceleration;

    /// <summary>The share of the force: at 0 at the far end, at 1 where the wind begins.</summary>
    public Curve forceCurve;

    /// <summary>Of its wind.</summary>
    public float triggerHeight;

    /// <summary>Seen from the side: they grow narrow and wide as they turn.</summary>
    public SceneObject bladesT;
    public float bladeSpeedFactor;
    public Particles windParticles;

    Vector2 bladesStartScale;

    public void TriggerStays(Collider own, Collider other)
    {
        if (other.Get<Body>() is not { } body)
            return;
        float heightFraction = Math.Clamp(-Object.ToLocal(other.Object.Position).Y / triggerHeight, 0, 1);
        float speedFactor = Math.Clamp(1 - Vector2.Dot(body.Velocity, Object.Up) / maxVelocity, 0, 1);
        if (speedFactor > 0)
            body.AddForce(Object.Up * force * forceCurve.At(heightFraction) * speedFactor, forceMode);
    }

    protected override void OnCreated() => bladesStartScale = bladesT.Scale;

    protected override void OnEnabled() => windParticles.Play();

    protected override void OnDisabled() => windParticles.Stop();

    protected override void OnFrame() => bladesT.Scale = bladesStartScale with { X = bladesStartScale.X * (float)Math.Sin(Clock.Now * bladeSpeedFactor * force) };
}
