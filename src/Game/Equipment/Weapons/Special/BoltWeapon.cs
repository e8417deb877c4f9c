using Mirevale.Equipment.Weapons.Firearms;
using Mirevale.Equipment.Weapons.Projectiles;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Shoots a bolt that takes along whoever stands in its way, and pins him to the wall behind. Only things are damaged, and ropes.</summary>
public class BoltWeapon : BulletWeapon
{
    const int MaxHits = 16;

    /// <summary>In metres: so deep it goes into the last thing that it meets.</summary>
    const float PenetrationDepth = 0.1f;

    /// <summary>In metres a game second.</summary>
    public float BoltSpeed;

    /// <summary>What the bolt sticks in.</summary>
    public LayerSet GroundLayer = Layers.Set("ground");

    readonly RayHit[] _hitBuffer = new RayHit[MaxHits];
    BulletTrail_Bolt? _lastBolt;

    public override bool HasShotInFlight => _lastBolt is { IsFlying: true };

    /// <summary>Who hangs on a bolt already stays there: two would tear him apart.</summary>
    protected override void OnShot()
    {
        base.OnShot();
        Vector2 start = Muzzle, direction = GetDirection();
        BoltLaunchArgs bolt = new() { StartPos = start, EndPos = start + direction * shotDistance, Speed = BoltSpeed };
        foreach (RayHit hit in _hitBuffer.AsSpan(0, Physics.RaycastAll(start, direction, shotDistance, raycastMask, _hitBuffer)))
        {
            bolt.EndPos = hit.Point;
            bolt.HitGround = GroundLayer.Has(hit.Collider.Object.Layer);
            if (bolt.HitGround)
                break;
            if (hit.Collider.Get<SPhysicsLimb>() is { physicsController.Controller.isHeld: false } limb && !bolt.LimbsToHook.Exists(hook => hook.SPLimb.physicsController == limb.physicsController))
                bolt.LimbsToHook.Add(new(limb));
        }
        _lastBolt = Pool.Get<BulletTrail_Bolt>(BulletTrailPoolPath);
        _lastBolt.Launch(bolt);
        Pierce(start, direction, Vector2.Distance(start, bolt.EndPos) + PenetrationDepth);
        EffectsManager.Vibrate(HapticPreset.LightImpact);
    }
}
