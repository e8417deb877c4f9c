using Mirevale.Core.Bodies;

namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>Helpers for bodies and joints.</summary>
public static class PUtils
{
    static readonly Vector2 FarPoint = new(float.MinValue);

    public static void MirrorHingeJointLimits(ref HingeLimits limits) => limits = limits with { Min = -limits.Max, Max = -limits.Min };

    /// <summary>Returns the damage a contact does to an object on the given layer, before the object's own multipliers.</summary>
    public static Vector2 GetCollisionDamage(Contact contact, int layer)
    {
        Vector2 damage = contact.Velocity * contact.Impulse.Length() * GetDamageMultiplier(contact, layer);
        if (contact.OtherBody is { } body && contact.Other.GetInParents<PhysBody>() is { useMassInDamageCalculation: true } physBody)
            damage += Geometry.Normalize(damage) * (body.Mass * body.Velocity.Length() * physBody.damageMultiplier);
        return damage;
    }

    /// <summary>Returns the damage multiplier of whatever was hit, which is usually 1.</summary>
    public static float GetDamageMultiplier(Contact contact, int layer)
    {
        float modifier = contact.Other.GetInParents<CollisionImpulseMod>() is { } impulseMod && impulseMod.Mask.Has(layer) ? impulseMod.Modifier : 1;
        return contact.OtherBody != null && contact.Other.GetInParents<PhysBody>() is { } body ? modifier * body.damageMultiplier : modifier;
    }

    /// <summary>Returns the nearest point on any of the colliders. If there are no colliders, returns a point farther away than any real one.</summary>
    public static Vector2 GetClosestColliderPoint(ReadOnlySpan<Collider> colliders, Vector2 point)
    {
        Vector2 closest = FarPoint;
        foreach (Collider collider in colliders)
            if (collider.ClosestPoint(point) is var nearest && Vector2.DistanceSquared(nearest, point) < Vector2.DistanceSquared(closest, point))
                closest = nearest;
        return closest;
    }

    public static void EnableCollision(IEnumerable<Collider> collidersA, IEnumerable<Collider> collidersB, bool enable)
    {
        foreach (Collider b in collidersB)
            EnableCollision(collidersA, b, enable);
    }

    public static void EnableCollision(IEnumerable<Collider> colliders, Collider collider, bool enable)
    {
        foreach (Collider other in colliders)
            other.Ignore(collider, !enable);
    }
}
