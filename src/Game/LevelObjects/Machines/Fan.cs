namespace Mirevale.LevelObjects.Machines;

/// <summary>Blows objects along its local Y axis, with less force the farther away they are. The origin is the far end of the wind.</summary>
public class Fan : Component, ITriggerListener
{
    public float force;

    /// <summary>The wind speed, in m/s. The closer an object gets to this speed, the less it is pushed, so figures end up hovering.</summary>
    public float maxVelocity;
    public ForceKind forceMode = ForceKind.Acceleration;

    /// <summary>The fraction of the force to apply, from the far end of the wind (0) to the blades (1).</summary>
    public Curve forceCurve;
    public float triggerHeight;   // metres the wind reaches

    /// <summary>The blades, seen from the side. They appear to spin because their width changes.</summary>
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
            body.AddForce(Object.Up * force * forceCurve.Evaluate(heightFraction) * speedFactor, forceMode);
    }

    protected override void OnCreated() => bladesStartScale = bladesT.Scale;

    protected override void OnEnabled() => windParticles.Play();

    protected override void OnDisabled() => windParticles.Stop();

    protected override void OnFrame() => bladesT.Scale = bladesStartScale with { X = bladesStartScale.X * (float)Math.Sin(Clock.Now * bladeSpeedFactor * force) };
}
