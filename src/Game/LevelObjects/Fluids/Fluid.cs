using Mirevale.Core.Bodies;

namespace Mirevale.LevelObjects.Fluids;

/// <summary>A rectangle of liquid in which bodies float or sink. During play, it's always level, with its origin in the lower left corner.</summary>
public abstract partial class Fluid : Component, ITriggerListener, IValidatable
{
    const float MaxRiseSpeed = 2.5f;   // m/s when fully submerged; faster bodies get no extra lift, so light objects don't leap out of the water
    public Collider FluidCollider;
    public float density,   // kg/m³
        propDensity,   // for objects that don't set their own density
        stickmanDensity;   // for limbs that don't set their own density
    public float minDrag, dragFactor = 1, minAngularDrag, angularDragFactor = 1,   // applied to bodies in the fluid
        tempPhysicsModifierTime = 0.5f;   // seconds a body keeps the fluid's drag after leaving it

    /// <summary>The height of the resting surface in world space.</summary>
    public float FluidTopLevel => Object.ToWorld(new(0, baseHeight)).Y;

    public void TriggerEntered(Collider own, Collider other) => OnBodyEnter(other);

    public void TriggerStays(Collider own, Collider other)
    {
        if (!other.Exists() || other.Body is not { } body)   // e.g. a barrel that has exploded in this physics step
            return;
        var ragdoll = other.GetInParents<SPController>();
        ragdoll?.SetIsInFluid(this);
        if (!body.IsAsleep)
            ApplyBuoyancy(other, body, other.GetInParents<AdditionalPhysicsParams>()?.Density ?? (ragdoll == null ? propDensity : stickmanDensity));
        OnBodyStay(other);
    }

    /// <summary>Called in every physics step for each collider in the fluid.</summary>
    public virtual void OnBodyStay(Collider collider) { }

    public IEnumerable<string> Validate()
    {
        if (density <= 0)
            yield return $"{nameof(density)} is {density}, but must be greater than 0.";
        if (propDensity <= 0 || stickmanDensity <= 0)
            yield return $"{nameof(propDensity)} is {propDensity} and {nameof(stickmanDensity)} is {stickmanDensity}, but both must be greater than 0.";
    }

    /// <summary>Levels the fluid, except in the map editor, where it stays the way the player placed it.</summary>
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
        float submergedFraction = collider.GetFractionInside(FluidCollider.Bounds, out Vector2 submergedCenter);
        float lift = density / bodyDensity * submergedFraction;
        if (body.Velocity.Y > MaxRiseSpeed * submergedFraction)
            lift = Math.Min(lift, submergedFraction);
        body.AddForceAt(-Physics.Gravity * (body.Mass * lift), submergedCenter);
        TPhysicsModifier.Apply(body, new(tempPhysicsModifierTime, ResetTime: true, minDrag, minAngularDrag, dragFactor, angularDragFactor));
    }
}
