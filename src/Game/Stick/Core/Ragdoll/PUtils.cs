namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>Helpers for bodies and joints.</summary>
public static class PUtils
{
    static readonly Vector2 NoPoint = new(float.MinValue);

    public static void MirrorHingeJointLimits(ref HingeLimits limits) => limits = limits with { Min = -limits.Max, Max = -limits.Min };

    public static (float min, float max) SwapWeaponMinMaxAngleOrientation(float min, float max) => (-max, -min);

    public static bool LayerIsInLayerMask(int layer, LayerSet mask) => mask.Has(layer);

    /// <summary>How hard the contact hits its own side, before that side's weakness counts.</summary>
    public static Vector2 GetCollisionDamage(Contact contact) => contact.Velocity * contact.Impulse.Length();

    /// <summary>Without colliders it is further away than any real point.</summary>
    public static Vector2 GetClosestColliderPoint(ReadOnlySpan<Collider> colliders, Vector2 point)
    {
        Vector2 closest = NoPoint;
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
