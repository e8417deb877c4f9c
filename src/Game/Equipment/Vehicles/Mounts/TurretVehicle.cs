using Korvo.Audio;
using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay.Stages.Enter;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Equipment.Vehicles.Mounts;

/// <summary>A machine gun on a stand. The player takes control of it by grabbing the handle.</summary>
public class TurretVehicle : GunVehicle
{
    const double TriggerHoldTime = 0.1;   // seconds (real time) until the gun stops firing after the last input
    const float RegrabDelay = 2;   // seconds until the player can mount the gun again by touching the handle

    /// <summary>Connects the gun to its stand and aims it.</summary>
    public HingeJoint GunJoint;
    public GrabListener Handle;
    public WeaponRaycaster WeaponRaycaster;
    public float ShootCooldown = 0.1f;   // seconds between shots (real time)
    public Particles MuzzleFlash;

    double _fireOffTime, _nextShotTime;
    long _lastInputFrame;

    /// <summary>Pulls the trigger. Called every frame while the player is firing.</summary>
    public void SetFireInput() => (_fireOffTime, _lastInputFrame) = (Clock.RealNow + TriggerHoldTime, Clock.Frame);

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

    /// <summary>Fires while the trigger is pulled, at the same rate regardless of the frame rate.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        bool isTriggerPulled = Clock.RealNow < _fireOffTime || Clock.Frame <= _lastInputFrame + 1;   // a single frame can take longer than TriggerHoldTime
        if (Clock.IsPaused || !isTriggerPulled || Clock.RealNow < _nextShotTime)
            return;
        _nextShotTime = Math.Max(_nextShotTime, Clock.RealNow - Clock.RealDelta) + ShootCooldown;
        Fire();
    }

    /// <summary>Lets the player mount the gun. Enemies can't, because they would just be in the way.</summary>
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
