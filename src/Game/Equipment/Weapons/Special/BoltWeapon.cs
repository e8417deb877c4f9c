using Mirevale.Equipment.Weapons.Firearms;
using Mirevale.Equipment.Weapons.Projectiles;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Fires bolts that drag figures along and pin them to the wall behind them. Only damages objects and ropes.</summary>
public class BoltWeapon : BulletWeapon
{
    const int MaxHits = 16;
    const float PenetrationDepth = 0.1f;   // metres into the last thing the bolt hits

    public float BoltSpeed;   // m/s
    public LayerSet GroundLayer = Layers.CreateSet("ground");   // layers bolts get stuck in

    readonly RayHit[] _hitBuffer = new RayHit[MaxHits];
    BulletTrail_Bolt? _lastBolt;

    public override bool HasShotInFlight => _lastBolt is { IsFlying: true };

    /// <summary>Fires a bolt that ignores figures already hanging from another bolt. Two bolts would tear a figure apart.</summary>
    protected override void OnShot()
    {
        base.OnShot();
        Vector2 start = ShotOrigin, direction = GetDirection();
        BoltLaunchArgs launchArgs = new() { StartPos = start, EndPos = start + direction * shotDistance, Speed = BoltSpeed };
        foreach (RayHit hit in _hitBuffer.AsSpan(0, Physics.RaycastAll(start, direction, shotDistance, raycastMask, _hitBuffer)))
        {
            launchArgs.EndPos = hit.Point;
            launchArgs.HitGround = GroundLayer.Has(hit.Collider.Object.Layer);
            if (launchArgs.HitGround)
                break;
            if (hit.Collider.Get<SPhysicsLimb>() is { physicsController.Controller.isImmobilized: false } limb && !launchArgs.LimbsToHook.Exists(hook => hook.SPLimb.physicsController == limb.physicsController))
                launchArgs.LimbsToHook.Add(new(limb));
        }
        _lastBolt = Pool.Get<BulletTrail_Bolt>(BulletTrailPoolPath);
        _lastBolt.Launch(launchArgs);
        Pierce(start, direction, Vector2.Distance(start, launchArgs.EndPos) + PenetrationDepth);
        EffectsManager.Vibrate(HapticPreset.LightImpact);
    }
}
