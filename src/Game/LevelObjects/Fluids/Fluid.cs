using Mirevale.Core.Bodies;

namespace Mirevale.LevelObjects.Fluids;

/// <summary>A box full of liquid that carries whoever falls in. It lies level however it was placed; once the game has begun, its origin is its lower left corner.</summary>
public abstract partial class Fluid : Component, ITriggerListener, IValidatable
{
    /// <summary>In m/s: what comes up faster isn't driven any more, or light things would leap out. The less of it is still in the water, the less it may be.</summary>
    const float MaxRiseSpeed = 2.5f;

    /// <summary>All that it fills.</summary>
    public Collider FluidCollider;

    /// <summary>In kilograms a cubic metre: the liquid's own, and what things and figures have if nothing else is known. Who is denser than it sinks.</summary>
    public float density, propDensity, stickmanDensity;

    /// <summary>Of whoever is in it, and for how many seconds he keeps it.</summary>
    public float minDrag, dragFactor = 1, minAngularDrag, angularDragFactor = 1, tempPhysicsModifierTime = 0.5f;

    /// <summary>The surface at rest, in the world.</summary>
    public float FluidTopLevel => Object.ToWorld(new(0, baseHeight)).Y;

    public void TriggerEntered(Collider own, Collider other) => OnBodyEnter(other);

    public void TriggerStays(Collider own, Collider other)
    {
        if (!other.Exists() || other.Body is not { } body)   // a barrel may have burst in this very step
            return;
        var ragdoll = other.GetInParents<SPController>();
        ragdoll?.SetIsInFluid(this);
        if (!body.IsAsleep)
            ApplyBuoyancy(other, body, other.GetInParents<AdditionalPhysicsParams>()?.Density ?? (ragdoll == null ? propDensity : stickmanDensity));
        OnBodyStay(other);
    }

    /// <summary>In each step in which something is in it.</summary>
    public virtual void OnBodyStay(Collider collider) { }

    public IEnumerable<string> Validate()
    {
        if (density <= 0)
            yield return $"{nameof(density)} is {density}: it carries nobody.";
        if (propDensity <= 0 || stickmanDensity <= 0)
            yield return $"{nameof(propDensity)} is {propDensity} and {nameof(stickmanDensity)} {stickmanDensity}: nothing is that light.";
    }

    /// <summary>In the map editor it stays as it was placed.</summary>
    protected override void OnStarted()
    {
        if (Game.IsMapEditor)
            return;
        Box bounds = FluidCollider.Bounds;
        (Object.Scale, Object.Flipped) = (Vector2.One / (Object.Parent?.WorldScale ?? Vector2.One), Object.Parent is { Mirrored: true });
        (Object.Position, Object.Angle) = (bounds.Low, 0);
        CreateFluid(bounds.Size.X, bounds.Size.Y);
    }

    void ApplyBuoyancy(Collider collider, Body body, float bodyDensity)
    {
        float submergedFraction = collider.FractionIn(FluidCollider.Bounds, out Vector2 submergedCenter);
        float lift = density / bodyDensity * submergedFraction;
        if (body.Velocity.Y > MaxRiseSpeed * submergedFraction)
            lift = Math.Min(lift, submergedFraction);
        body.AddForceAt(-Physics.Gravity * (body.Mass * lift), submergedCenter);
        TPhysicsModifier.Apply(body, new(tempPhysicsModifierTime, ResetTime: true, minDrag, minAngularDrag, dragFactor, angularDragFactor));
    }
}
