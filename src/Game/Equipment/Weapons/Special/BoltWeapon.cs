using Mirevale.Stick.Core.Ragdoll;
using Mirevale.Ui.Effects;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Shoots a bolt that takes along whoever stands in its way, and pins him to the wall behind.</summary>
public class BoltWeapon : SWeapon
{
    const int MostHits = 16;

    readonly RayHit[] _hitBuffer = new RayHit[MostHits];
    BoltLaunchArgs _boltLaunchArgs;

    /// <summary>In metres, and in metres a game second.</summary>
    public float Range, BoltSpeed;

    /// <summary>What the bolt sticks in.</summary>
    public LayerSet GroundLayer = Layers.Set("ground");

    /// <summary>Who hangs on a bolt already stays there: two would tear him apart.</summary>
    protected override void OnShot()
    {
        base.OnShot();
        Vector2 start = Muzzle, direction = GetDirection();
        _boltLaunchArgs = new() { StartPos = start, EndPos = start + direction * Range, Speed = BoltSpeed };
        foreach (RayHit hit in _hitBuffer.AsSpan(0, Physics.RayAll(start, direction, Range, raycastMask, _hitBuffer)))
        {
            _boltLaunchArgs.EndPos = hit.Point;
            _boltLaunchArgs.HitGround = PUtils.LayerIsInLayerMask(hit.Collider.Object.Layer, GroundLayer);
            if (_boltLaunchArgs.HitGround)
                break;
            if (hit.Collider.Get<SPhysicsLimb>() is { physicsController.Controller.isHeld: false } limb && !_boltLaunchArgs.LimbsToHook.Exists(hook => hook.SPLimb.physicsController == limb.physicsController))
                _boltLaunchArgs.LimbsToHook.Add(new(limb));
        }
        ShowBulletTrail(_boltLaunchArgs.EndPos);
        EffectsManager.Vibrate(HapticPreset.LightImpact);
    }

    protected override void ShowBulletTrail(Vector2 end) => Pool.Get<BulletTrail_Bolt>(BulletTrailPoolPath).Launch(_boltLaunchArgs);
}
