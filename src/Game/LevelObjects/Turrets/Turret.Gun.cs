using Korvo.Audio;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.Trails;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Turrets;

/// <summary>Handles the turret's shots and overheating.</summary>
public partial class Turret
{
    const float ShotSoundInterval = 0.1f;   // seconds

    /// <summary>The part that turns to aim. Its local X axis points where the turret shoots.</summary>
    public SceneObject GunT;
    public SceneObject Muzzle;
    public float FireRate;   // shots per second
    public float AimAngleThreshold;   // degrees; the turret only fires if its aim is off by no more than this
    public float SpreadAngle;   // degrees to either side
    public float Damage,   // at the muzzle
        DamageDistanceFactor;   // fraction of the damage left at maximum range
    public float BulletForce;   // N·s
    public string BulletTrailPoolPath;
    public float BulletTrailSpeed;   // m/s
    public AudioInfoSO ShotAudioInfo;
    public float OverheatTime;   // seconds of continuous fire
    public float CooldownSpeed;   // how many seconds of continuous fire one second of rest makes up for

    readonly BulletDamageArgs _bulletDamage = new() { weaponName = nameof(Turret) };
    readonly AudioPlayArgs _sound = new() { IsSpatial = true, CooldownTime = ShotSoundInterval };
    float _fireTimer, _overheatTimer;

    bool IsAimed => _target.Exists() && Math.Abs(Geometry.NormalizeAngle(GetAngleTo(_target.t) - GunT.LocalAngle)) <= AimAngleThreshold;

    LayerSet BulletMask => IsFriendly ? SWeapon.PlayerTargetLayers : SWeapon.EnemyTargetLayers;

    void Fire()
    {
        if (_target == null)
            return;
        (_fireTimer, _overheatTimer) = (_fireTimer + Clock.Delta, _overheatTimer + Clock.Delta);
        if (_overheatTimer > OverheatTime)
            ChangeState(TurretState.Cooling);
        else if (_fireTimer >= 1 / FireRate && IsAimed)
        {
            _fireTimer = Math.Min(_fireTimer - 1 / FireRate, Clock.Delta);   // keeps the fire rate independent of the frame rate
            Shoot();
        }
    }

    void CoolDown()
    {
        if (_overheatTimer == 0)
            return;
        _overheatTimer = Math.Max(0, _overheatTimer - Clock.Delta * CooldownSpeed);
        if (_overheatTimer == 0)
            ChangeState(TurretState.Searching);
    }

    void Shoot()
    {
        Vector2 direction = Geometry.Rotate(GunT.Right, MRandom.Range(-SpreadAngle, SpreadAngle));
        bool isHit = Physics.Raycast(GunT.Position, direction, Range, BulletMask, out RayHit hit);
        var trail = Pool.Get<BulletTrail>(BulletTrailPoolPath);
        trail.Init(Muzzle.Position, isHit ? hit.Point : GunT.Position + direction * Range, BulletTrailSpeed);
        if (isHit)
        {
            trail.Impact = BulletImpact.FromHit(hit);
            Hit(hit);
        }
        _sound.Position = GunT.Position;
        AudioManager.Instance.Play(ShotAudioInfo, _sound);
        Visuals.ShowShot();
    }

    void Hit(in RayHit hit)
    {
        (_bulletDamage.point, _bulletDamage.normal, _bulletDamage.direction) = (hit.Point, hit.Normal, GunT.Right);
        _bulletDamage.damage = Damage * float.Lerp(1, DamageDistanceFactor, hit.Distance / Range);
        hit.Collider.GetInParents<IDamagable>()?.TakeDamage(_bulletDamage);
        hit.Body?.AddForceAt(GunT.Right * BulletForce, hit.Point, ForceKind.Impulse);
    }
}
