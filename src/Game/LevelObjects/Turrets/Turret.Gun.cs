using Korvo.Audio;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.Trails;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Turrets;

/// <summary>Its shots, and how hot they make it.</summary>
public partial class Turret
{
    /// <summary>In game seconds.</summary>
    const float ShotSoundInterval = 0.1f;

    /// <summary>Turns, and points to the right of itself.</summary>
    public SceneObject GunT;
    public SceneObject Muzzle;

    /// <summary>In shots a second.</summary>
    public float FireRate;

    /// <summary>It fires when it is off by no more, in degrees.</summary>
    public float AimAngleThreshold;

    /// <summary>Shots stray by up to so many degrees to either side.</summary>
    public float SpreadAngle;

    /// <summary>At the muzzle, and the share of it that is left at full range.</summary>
    public float Damage, DamageDistanceFactor;

    /// <summary>An impulse, in N·s.</summary>
    public float BulletForce;

    /// <summary>Of what is seen of a shot, and how fast that flies.</summary>
    public string BulletTrailPoolPath;
    public float BulletTrailSpeed;
    public AudioInfoSO ShotAudioInfo;

    /// <summary>In game seconds of firing.</summary>
    public float OverheatTime;

    /// <summary>How many of these it loses in a second.</summary>
    public float CooldownSpeed;

    readonly BulletDamageArgs _bullet = new() { weaponName = nameof(Turret) };
    readonly AudioPlayArgs _sound = new() { IsSpatial = true, CooldownTime = ShotSoundInterval };
    float _fireTimer, _overheatTimer;

    bool IsAimed => _target.Exists() && Math.Abs(Geometry.NormalizeAngle(GetAngleTo(_target.t) - GunT.LocalAngle)) <= AimAngleThreshold;

    LayerSet BulletMask => IsFriendly ? SWeapon.PlayersTargets : SWeapon.EnemiesTargets;

    void Fire()
    {
        if (_target == null)
            return;
        (_fireTimer, _overheatTimer) = (_fireTimer + Clock.Delta, _overheatTimer + Clock.Delta);
        if (_overheatTimer > OverheatTime)
            ChangeState(TurretState.Cooling);
        else if (_fireTimer >= 1 / FireRate && IsAimed)
        {
            _fireTimer = Math.Min(_fireTimer - 1 / FireRate, Clock.Delta);   // as many shots a second at any frame rate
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
        (_bullet.point, _bullet.normal, _bullet.direction) = (hit.Point, hit.Normal, GunT.Right);
        _bullet.damage = Damage * float.Lerp(1, DamageDistanceFactor, hit.Distance / Range);
        hit.Collider.GetInParents<IDamagable>()?.TakeDamage(_bullet);
        hit.Body?.AddForceAt(GunT.Right * BulletForce, hit.Point, ForceKind.Impulse);
    }
}
