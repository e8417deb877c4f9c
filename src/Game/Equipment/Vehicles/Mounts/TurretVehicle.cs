using Korvo.Audio;
using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay.Stages.Enter;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Equipment.Vehicles.Mounts;

/// <summary>A machine gun on a stand. Whoever takes hold of its handle stands behind it and shoots.</summary>
public class TurretVehicle : GunVehicle
{
    /// <summary>In real seconds: it fires on for so long when nobody pulls the trigger any more.</summary>
    const double TriggerHoldTime = 0.1;

    /// <summary>Until whoever let go takes hold of it again by himself.</summary>
    const float RegrabDelay = 2;

    /// <summary>Holds the gun on its stand, and turns it.</summary>
    public HingeJoint GunJoint;
    public GrabListener Handle;
    public WeaponRaycaster WeaponRaycaster;

    /// <summary>In real seconds, from shot to shot.</summary>
    public float ShootCooldown = 0.1f;
    public Particles MuzzleFlash;

    double _fireOffTime, _nextShotTime;

    /// <summary>For every frame in which the trigger is pulled.</summary>
    public void SetFireInput() => _fireOffTime = Clock.RealNow + TriggerHoldTime;

    public override void Dismount()
    {
        Collider handle = Handle.Get<Collider>()!;
        handle.Enabled = false;
        this.Wait(() => handle.Enabled = true, RegrabDelay);
        base.Dismount();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        GunJoint.Limits = new(MinGunAngle, MaxGunAngle);
        Handle.OnGrabEvent += OnGrab;
    }

    protected override void OnFixedStep() => GunJoint.Spring = GunJoint.Spring!.Value with { Target = GunAngle };

    /// <summary>As many shots a second at any frame rate.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (Clock.IsPaused || Clock.RealNow >= _fireOffTime || Clock.RealNow < _nextShotTime)
            return;
        _nextShotTime = Math.Max(_nextShotTime, Clock.RealNow - Clock.RealDelta) + ShootCooldown;
        Fire();
    }

    /// <summary>An enemy would only stand in the player's way.</summary>
    void OnGrab(GrabLimb hand, Body gun)
    {
        if (hand.limb.GetInParents<SController>() is { IsPlayer: true } player)
            TryInteract(new() { Actor = player });
    }

    void Fire()
    {
        WeaponRaycaster.Shoot(Muzzle.Position, Muzzle.Right);
        MuzzleFlash.Play();
        AudioManager.Instance.PlayAt(ShotAudioInfo, Muzzle.Position);
        EffectsManager.Vibrate(HapticPreset.MediumImpact);
    }
}
