using Korvo.Audio;
using Mirevale.Core.Bodies;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Equipment.Vehicles.Mounts;

/// <summary>Its rider is its ball, as often as it has shots.</summary>
public class CannonVehicle : GunVehicle
{
    /// <summary>Of the barrel: at −180 degrees it points ahead, at −90 straight up.</summary>
    public Body GunRb;

    /// <summary>What is seen of it.</summary>
    public SceneObject Barrel;

    /// <summary>Metres a second.</summary>
    public float ShootForce = 20;
    public int MaxShots = 3;

    /// <summary>Then nobody counts its shots.</summary>
    public bool IsEndless;

    /// <summary>Where the ball would fly, shown as long as one sits in it.</summary>
    public TrajectoryDrawer Trajectory;
    public CameraShakeArgs CameraShake = new();
    public Particles ShotParticles;

    int _currentShot;

    /// <summary>Whom it has shot, until he comes down.</summary>
    SController? _firedRider;

    /// <summary>Whoever sits in a cannon wants to be shot.</summary>
    public override bool StartsImmediately => true;

    /// <summary>Whom it has shot it takes back from wherever he flew to.</summary>
    public override float Reach => _currentShot > 0 ? float.PositiveInfinity : base.Reach;

    /// <summary>Its ball hasn't done anything yet.</summary>
    public bool IsUnused => _currentShot == 0 && !HasBeenTurned;

    protected override float ShotAngle => 180;

    float BarrelAngle => MainRb.Object.Angle + GunAngle;

    /// <summary>The ball flies to the left of the barrel.</summary>
    Vector2 ShotVelocity => -Muzzle.Right * ShootForce;

    public void Set(int maxShots, float shootForce) => (MaxShots, ShootForce) = (maxShots, shootForce);

    public override void MountStick(SController stick, VehiclePose? pose)
    {
        ResetGunAngle();
        base.MountStick(stick, pose: null);
    }

    public void Fire()
    {
        SController rider = Stick!;
        Vector2 velocity = ShotVelocity;
        Dismount();
        rider.physicsController.AddVelocityToAllLimbs(velocity);
        rider.PlayStuntHard(FigureMovement.StretchedClip);
        CameraFollow.inst?.ShakeCamera(CameraShake);
        ShotParticles.Play();
        Tween.Complete(Barrel);
        Barrel.PunchScale(new(-0.25f, 0.15f), 0.5f);
        rider.PlayScreamSound();
        AudioManager.Instance.PlayAt(ShotAudioInfo, Muzzle.Position);
        _currentShot++;
        _firedRider = rider;
    }

    public override bool CanInteract(InteractArgs args) => (IsEndless || _currentShot < MaxShots) && base.CanInteract(args);

    public override InteractableInfo GetInfo()
    {
        InteractableInfo info = base.GetInfo();
        string key = _currentShot == 0 ? "LoadedCannon" : IsEndless ? "EndlessCannon" : "Cannon", left = IsEndless ? "" : $"{MaxShots - _currentShot}";
        info.InteractText = _firedRider != null ? left : string.Format(Game.Localization.Get($"Interactable.Message.{key}"), left);   // long words would cover what he flies at
        return info;
    }

    public override void Dismount()
    {
        Stick!.Ungrab();
        base.Dismount();
    }

    /// <summary>In an arc, as flat as it can be. What is too far away he flies towards.</summary>
    protected override Vector2 GetShotDirection(Vector2 offset)
    {
        float gravity = -Physics.Gravity.Y, force = ShootForce * ShootForce;
        float discriminant = force * force - gravity * (gravity * offset.X * offset.X + 2 * offset.Y * force);
        return gravity == 0 ? offset : new(gravity * offset.X, force - MathF.Sqrt(Math.Max(0, discriminant)));
    }

    protected override void OnFixedStep() => GunRb.TurnTo(BarrelAngle);

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_firedRider?.physicsController is { } body && (body.isGrounded || body.IsInFluid) && body.DistanceToInteractable(this) > base.Reach)
            _firedRider = null;
        Trajectory.Enable(Stick is { IsPlayer: true });
        if (Stick != null)
            Trajectory.Set(Stick.GetCurrentRootT().Position, ShotVelocity);   // he falls in the barrel already
    }

    /// <summary>And loaded.</summary>
    protected override void Repair()
    {
        base.Repair();
        (_currentShot, _firedRider) = (0, null);
    }

    protected override void ResetGunAngle()
    {
        base.ResetGunAngle();
        GunRb.Object.Angle = BarrelAngle;
    }
}
