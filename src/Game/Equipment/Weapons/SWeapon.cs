using Korvo.Audio;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Equipment.Weapons.Trails;
using Mirevale.Gameplay.Cheats;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Stick.Damage;

namespace Mirevale.Equipment.Weapons;

/// <summary>A weapon in the hands of a figure. Each class adds what its shot does.</summary>
[Order(AfterAim)]
public partial class SWeapon : Weapon, IValidatable
{
    /// <summary>The player's hands have placed it by then.</summary>
    const int AfterAim = 2;

    const float DryFireSoundCooldown = 0.5f;

    /// <summary>Of a recoil: figures that stand must stay on their feet.</summary>
    const float PlayerRecoilFactor = 0.5f, NpcRecoilFactor = 0.05f;

    /// <summary>A push shakes a figure like a blow of so many metres a second.</summary>
    const float JoltFactor = 20;

    readonly EngineLogger _log = new("SWeapon");

    /// <summary>The muzzle: every shot begins here and flies to its right.</summary>
    public SceneObject shootPoint;

    /// <summary>A shot pushes its owner back, as long as he flies slower than this.</summary>
    public bool useKickbackOnOwner;
    public float maxKickbackVelocity;

    /// <summary>All of the cone that shots stray in, in degrees.</summary>
    public float spreadAngle;
    public float shotDistance = 15;

    /// <summary>The player sees where he aims by a line of light. Everybody else's he sees in any case.</summary>
    public bool hasLaserSight;

    public AudioInfoSO? shotAudioInfo, reloadAudioInfo, dryFireAudioInfo;
    public Particles? shotParticles;

    /// <summary>Only the player feels it.</summary>
    public CameraShakeArgs? shotCameraShake;

    /// <summary>Of the trail that its shots draw, if they draw one, and how fast that flies, from and to.</summary>
    public string BulletTrailPoolPath = "";
    public Vector2 bulletTrailSpeedRange = new(800, 1200);

    /// <summary>What shots meet.</summary>
    public LayerSet raycastMask = PlayersTargets;

    readonly AudioPlayArgs _sound = new() { IsSpatial = true };

    /// <summary>The player's shots pass through his friends, those of enemies through each other, and all through the dead.</summary>
    public static LayerSet PlayersTargets => ObjectLayers | Layers.Set("stickman-enemy");
    public static LayerSet EnemiesTargets => ObjectLayers | Layers.Set("stickman");

    /// <summary>Who holds it.</summary>
    public SController? currentController { get; private set; }

    /// <summary>What moves in his hands.</summary>
    public SceneObject weaponT => Object;

    static LayerSet ObjectLayers => Layers.Set("Default", "ground", "grabable", "rope");

    /// <summary>Whether its last shot is so slow that the player still waits for it to hit.</summary>
    public virtual bool HasShotInFlight => false;

    protected override bool IsPlayers => currentController is { IsPlayer: true };

    /// <summary>Once, when the player draws it.</summary>
    public virtual void OnStickmanEquip() => OnReloadEnd += () => Play(reloadAudioInfo, weaponT);

    public override bool Shoot()
    {
        if (base.Shoot())
        {
            OnShot();
            return true;
        }
        if (ammoCount <= 0 && totalAmmoCount <= 0)
        {
            Play(dryFireAudioInfo, weaponT, DryFireSoundCooldown);
            PutAway();
        }
        return false;
    }

    /// <summary>Each class adds what else would keep it from firing or from doing harm.</summary>
    public virtual IEnumerable<string> Validate()
    {
        if (maxAmmoCount <= 0)
            yield return "maxAmmoCount is 0: it never fires.";
        if (raycastMask == default)
            yield return "raycastMask is empty: its shots hit nothing.";
        if (bulletTrailSpeedRange.X <= 0)
            yield return "bulletTrailSpeedRange begins at 0: trails never arrive.";
        if (kickbackPlacement != null && kickbackPlacement.ikAnchors.Length != defaultPlacement.ikAnchors.Length)
            yield return "kickbackPlacement has other hands than defaultPlacement.";
    }

    /// <summary>What all shots have in common. The weapon's own follows.</summary>
    protected virtual void OnShot()
    {
        StartKickback();
        Play(shotAudioInfo, shootPoint);
        if (shotCameraShake != null && IsPlayers && CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.ShakeCamera(shotCameraShake);
        shotParticles?.Play();
        if (useKickbackOnOwner)
            ApplyOwnerKickback();
    }

    /// <summary>Where a shot goes, somewhere within the spread.</summary>
    protected Vector2 GetDirection() => Geometry.Rotate(shootPoint.Right, MRandom.Range(-0.5f, 0.5f) * spreadAngle);

    /// <summary>For a player who has seen enough: time goes on.</summary>
    protected void PutAway()
    {
        if (IsPlayers)
            currentController!.Get<SWeaponController>()!.StopShooting();
    }

    protected void ShowBulletTrail(Vector2 end)
    {
        if (BulletTrailPoolPath == "")
            return;
        var trail = Pool.Get<BulletTrail>(BulletTrailPoolPath);
        trail.Init(LastHit is { Distance: 0 } ? end : shootPoint.Position, end, MRandom.Range(bulletTrailSpeedRange));
        trail.Impact = LastHit is { } hit ? GetImpact(hit) : null;
    }

    protected virtual BulletImpact? GetImpact(in RayHit hit) => BulletImpact.FromHit(hit);

    /// <summary>Read by whoever is hit, and not kept.</summary>
    protected virtual DamageArgs? GetDamageArgs(Vector2 direction, HitInfo hit) => null;

    /// <summary>Whoever is hit loses his hold for a moment: the limb gives way before the others follow.</summary>
    void ApplyTargetForce(Vector2 direction, in RayHit hit)
    {
        float push = pushOnHitForce * CheatsController.Current.Knockback;
        hit.Collider.Get<SPhysicsLimb>()?.physicsController.WeakenJoints(push * JoltFactor);
        hit.Body?.AddForceAt(direction * push, hit.Point, ForceKind.Impulse);
    }

    /// <summary>Throws him backwards, or drags him along if the force is negative, but no limb faster than the weapon may.</summary>
    void ApplyOwnerKickback()
    {
        Vector2 recoilDirection = -shootPoint.Right * MathF.Sign(kickBackForce);
        float force = MathF.Abs(kickBackForce) * (IsPlayers ? PlayerRecoilFactor : NpcRecoilFactor);
        foreach (SPhysicsLimb limb in currentController!.physicsController.physicsLimbs)
            if (Vector2.Dot(limb.rb.Velocity, recoilDirection) < 0 || limb.rb.Velocity.Length() < maxKickbackVelocity)
                limb.rb.AddForce(recoilDirection * force, ForceKind.Impulse);
    }

    void Play(AudioInfoSO? sound, SceneObject source, float cooldown = 0)
    {
        (_sound.Position, _sound.CooldownTime) = (source.Position, cooldown);
        if (sound != null)
            AudioManager.Instance.Play(sound, _sound);
    }
}
