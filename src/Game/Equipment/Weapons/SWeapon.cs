using Korvo.Audio;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Equipment.Weapons.Trails;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Gameplay.Cheats;
using Mirevale.Stick.Damage;

namespace Mirevale.Equipment.Weapons;

/// <summary>A weapon in the hands of a figure. Derived classes define what a shot does.</summary>
[Order(AfterAimOrder)]
public partial class SWeapon : Weapon, IValidatable
{
    const int AfterAimOrder = 2;   // update order, after the player's hands have moved
    const float DryFireSoundCooldown = 0.5f;   // seconds
    const float PlayerRecoilFactor = 0.5f, NpcRecoilFactor = 0.05f;   // small enough for standing figures to stay on their feet

    /// <summary>Converts a hit's impulse (N·s) to how much it weakens a figure's joints. A hit counts as much as a collision with the same impulse at this speed, in m/s.</summary>
    const float JoltFactor = 20;

    readonly EngineLogger _log = new("SWeapon");

    /// <summary>The muzzle. Shots leave it along its right axis.</summary>
    public SceneObject shootPoint;
    public bool useKickbackOnOwner;
    public float maxKickbackVelocity;   // m/s; shots no longer push an owner who is already moving faster
    public float spreadAngle;   // degrees; shots can stray by up to half of this to either side
    public float shotDistance = 15;   // metres
    public float? EnemyRange;   // metres, if enemies don't reach as far as the player
    public bool IsShortRange;   // whether time only slows down near a target

    /// <summary>Whether the player sees a laser while aiming. The lasers of all other figures are always visible.</summary>
    public bool hasLaserSight;

    public AudioInfoSO? shotAudioInfo, reloadAudioInfo, dryFireAudioInfo;
    public Particles? shotParticles;
    public CameraShakeArgs? shotCameraShake;   // only when the player fires
    public string BulletTrailPoolPath = "";   // path of the template for the trail, or empty for none
    public Vector2 bulletTrailSpeedRange = new(800, 1200);   // m/s
    public LayerSet raycastMask = PlayerTargetLayers;   // layers shots can hit

    readonly AudioPlayArgs _sound = new() { IsSpatial = true };

    /// <summary>The layers the player's shots can hit. Shots pass through allies and dead figures.</summary>
    public static LayerSet PlayerTargetLayers => ObjectLayers | Layers.CreateSet("stickman-enemy");
    public static LayerSet EnemyTargetLayers => ObjectLayers | Layers.CreateSet("stickman");   // enemies' shots pass through other enemies and dead figures

    /// <summary>The figure holding the weapon, or the last one to hold it if <see cref="IsHeld"/> is false.</summary>
    public SController? currentController { get; private set; }
    public SceneObject weaponT => Object;

    static LayerSet ObjectLayers => Layers.CreateSet("Default", "ground", "grabable", "rope");

    /// <summary>Whether the last shot is still in the air. Always false for shots that are too fast to watch.</summary>
    public virtual bool HasShotInFlight => false;

    protected override bool IsHeldByPlayer => currentController is { IsPlayer: true };

    /// <summary>Called once when the player draws the weapon.</summary>
    public virtual void OnStickmanEquip() => OnReloadEnd += () => PlaySound(reloadAudioInfo, weaponT);

    public override bool Shoot()
    {
        if (base.Shoot())
        {
            OnShot();
            return true;
        }
        if (ammoCount <= 0 && totalAmmoCount <= 0)
        {
            PlaySound(dryFireAudioInfo, weaponT, DryFireSoundCooldown);
            PutAway();
        }
        return false;
    }

    /// <summary>Returns everything that would keep the weapon from firing or doing any damage.</summary>
    public virtual IEnumerable<string> Validate()
    {
        if (maxAmmoCount <= 0)
            yield return "maxAmmoCount is 0, so the weapon can't fire.";
        if (raycastMask == default)
            yield return "raycastMask is empty, so shots can't hit anything.";
        if (bulletTrailSpeedRange.X <= 0)
            yield return "bulletTrailSpeedRange starts at 0, so bullet trails might never reach their target.";
        if (kickbackPlacement != null && kickbackPlacement.ikAnchors.Length != defaultPlacement.ikAnchors.Length)
            yield return "kickbackPlacement needs as many hands as defaultPlacement.";
    }

    /// <summary>Handles recoil, sound and effects. Derived classes add the actual shot.</summary>
    protected virtual void OnShot()
    {
        StartKickback();
        PlaySound(shotAudioInfo, shootPoint);
        if (shotCameraShake != null && IsHeldByPlayer && CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.ShakeCamera(shotCameraShake);
        shotParticles?.Play();
        if (!useKickbackOnOwner)
            return;
        SPController owner = currentController!.physicsController;
        float previousSpeed = owner.GetMeanVelocity().Y;
        ApplyOwnerKickback();
        if (IsHeldByPlayer)
            currentController.Get<SWeaponController>()?.LimitLift(owner.GetMeanVelocity().Y - previousSpeed);
    }

    /// <summary>Returns a random direction within the spread.</summary>
    protected Vector2 GetDirection() => Geometry.Rotate(shootPoint.Right, MRandom.Range(-0.5f, 0.5f) * spreadAngle);

    /// <summary>Puts the player's weapon away, which ends the slow motion. Does nothing for other figures.</summary>
    protected void PutAway()
    {
        if (IsHeldByPlayer)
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

    /// <summary>Returns the damage for a hit, if any. The object is reused for the next hit, so targets must not keep it.</summary>
    protected virtual DamageArgs? GetDamageArgs(Vector2 direction, HitInfo hit) => null;

    /// <summary>Pushes the target. If it's a figure, its joints weaken for a moment so the limb that was hit gives way first.</summary>
    void ApplyTargetForce(Vector2 direction, in RayHit hit)
    {
        float push = pushOnHitForce * CheatsController.Current.Knockback;
        hit.Collider.Get<SPhysicsLimb>()?.physicsController.WeakenJoints(push * JoltFactor);
        hit.Body?.AddForceAt(direction * push, hit.Point, ForceKind.Impulse);
    }

    /// <summary>Pushes the owner back, or forwards if the force is negative. Limbs that are already fast enough aren't pushed any further.</summary>
    protected virtual void ApplyOwnerKickback()
    {
        Vector2 recoilDirection = -shootPoint.Right * MathF.Sign(kickBackForce);
        float force = MathF.Abs(kickBackForce) * (IsHeldByPlayer ? PlayerRecoilFactor : NpcRecoilFactor);
        foreach (SPhysicsLimb limb in currentController!.physicsController.physicsLimbs)
            if (Vector2.Dot(limb.rb.Velocity, recoilDirection) < 0 || limb.rb.Velocity.Length() < maxKickbackVelocity)
                limb.rb.AddForce(recoilDirection * force, ForceKind.Impulse);
    }

    void PlaySound(AudioInfoSO? sound, SceneObject source, float cooldown = 0)
    {
        (_sound.Position, _sound.CooldownTime) = (source.Position, cooldown);
        if (sound != null)
            AudioManager.Instance.Play(sound, _sound);
    }
}
