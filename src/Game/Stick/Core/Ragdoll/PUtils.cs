using Mirevale.Core.Bodies;

namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>Helpers for bodies and joints.</summary>
public static class PUtils
{
    static readonly Vector2 FarPoint = new(float.MinValue);

    public static void MirrorHingeJointLimits(ref HingeLimits limits) => limits = limits with { Min = -limits.Max, Max = -limits.Min };

    /// <summary>How hard the contact hits its own side, which is on this layer, before that side's weakness counts.</summary>
    public static Vector2 GetCollisionDamage(Contact contact, int layer)
    {
        Vector2 damage = contact.Velocity * contact.Impulse.Length() * GetHardness(contact, layer);
        if (contact.OtherBody is { } body && contact.Other.GetInParents<PhysBody>() is { useMassInDamageCalculation: true } heavy)
            damage += Geometry.Normalize(damage) * (body.Mass * body.Velocity.Length() * heavy.damageMultiplier);
        return damage;
    }

    /// <summary>Of what is hit: 1 for most things.</summary>
    public static float GetHardness(Contact contact, int layer)
    {
        float modifier = contact.Other.GetInParents<CollisionImpulseMod>() is { } soft && soft.Mask.Has(layer) ? soft.Modifier : 1;
        return contact.OtherBody != null && contact.Other.GetInParents<PhysBody>() is { } body ? modifier * body.damageMultiplier : modifier;
    }

    /// <summary>Without colliders it is further away than any real point.</summary>
    public static Vector2 GetClosestColliderPoint(ReadOnlySpan<Collider> colliders, Vector2 point)
    {
        Vector2 closest = FarPoint;
        foreach (Collider collider in colliders)
            if (collider.Nearest(point) is var near && Vector2.DistanceSquared(near, point) < Vector2.DistanceSquared(closest, point))
                closest = near;
        return closest;
    }

    public static void EnableCollision(IEnumerable<Collider> collidersA, IEnumerable<Collider> collidersB, bool enable)
    {
        foreach (Collider b in collidersB)
            EnableCollision(collidersA, b, enable);
    }

    public static void EnableCollision(IEnumerable<Collider> colliders, Collider collider, bool enable)
    {
        foreach (Collider each in colliders)
            each.Ignore(collider, !enable);
    }
}
