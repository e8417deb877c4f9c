using Mirevale.Stick.Damage;

namespace Mirevale.DevTools.Yard;

/// <summary>Hurts whoever the mouse points at.</summary>
static class YardHits
{
    const float BulletPush = 4, BlastPush = 8, BlastReach = 3;

    /// <summary>From the side on which the mouse is.</summary>
    public static void Shoot()
    {
        if (YardMouse.Limb() is not { } limb)
            return;
        Vector2 way = new(limb.t.Position.X < YardMouse.Place.X ? -1 : 1, 0);
        limb.TakeDamage(new BulletDamageArgs { damage = 10, point = limb.t.Position, normal = -way, direction = way });
        limb.rb.AddForce(way * BulletPush, ForceKind.Impulse);
    }

    /// <summary>At the mouse.</summary>
    public static void Blast()
    {
        Span<Collider> near = new Collider[256];
        var bodies = new HashSet<Body>();
        foreach (Collider collider in near[..Physics.OverlapCircle(YardMouse.Place, BlastReach, LayerSet.All, near, triggers: false)])
            if (collider.GetInParents<Body>() is { Kinematic: false } body && bodies.Add(body))
            {
                body.Blast(BlastPush, YardMouse.Place, BlastReach, lift: 0.5f);
                body.Get<SPhysicsLimb>()?.TakeDamage(new ExplosionDamageArgs { damage = 5, explosionPoint = YardMouse.Place });
            }
    }

    public static void Burn() => YardMouse.Limb()?.physicsController.Controller.SetBurning(3);

    public static void Stun() => YardMouse.Limb()?.TakeDamage(new ElectricityDamageArgs { damage = 5, stunTime = 2 });
}
