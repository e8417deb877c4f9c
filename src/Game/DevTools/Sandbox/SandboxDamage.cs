using Mirevale.Stick.Damage;

namespace Mirevale.DevTools.Sandbox;

/// <summary>Damages figures at the mouse position.</summary>
static class SandboxDamage
{
    const float BulletPush = 4, BlastPush = 8,   // N·s
        BlastRadius = 3;   // metres

    /// <summary>Shoots the limb under the mouse. The bullet comes from the side of the limb where the mouse is.</summary>
    public static void Shoot()
    {
        if (SandboxMouse.FindLimb() is not { } limb)
            return;
        Vector2 direction = new(limb.t.Position.X < SandboxMouse.WorldPosition.X ? -1 : 1, 0);
        limb.TakeDamage(new BulletDamageArgs { damage = 10, point = limb.t.Position, normal = -direction, direction = direction });
        limb.rb.AddForce(direction * BulletPush, ForceKind.Impulse);
    }

    /// <summary>Sets off an explosion at the mouse's position.</summary>
    public static void Blast()
    {
        Span<Collider> colliders = new Collider[256];
        var bodies = new HashSet<Body>();
        foreach (Collider collider in colliders[..Physics.OverlapCircle(SandboxMouse.WorldPosition, BlastRadius, LayerSet.All, colliders, includeTriggers: false)])
            if (collider.GetInParents<Body>() is { Kinematic: false } body && bodies.Add(body))
            {
                body.AddExplosionForce(BlastPush, SandboxMouse.WorldPosition, BlastRadius, lift: 0.5f);
                body.Get<SPhysicsLimb>()?.TakeDamage(new ExplosionDamageArgs { damage = 5, explosionPoint = SandboxMouse.WorldPosition });
            }
    }

    public static void Burn() => SandboxMouse.FindLimb()?.physicsController.Controller.SetBurning(3);

    public static void Stun() => SandboxMouse.FindLimb()?.TakeDamage(new ElectricityDamageArgs { damage = 5, stunTime = 2 });
}
