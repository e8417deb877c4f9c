using Korvo.Audio;
using Mirevale.Core.Bodies;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Equipment.Vehicles.Mounts;

/// <summary>A cannon that fires its own rider.</summary>
public class CannonVehicle : GunVehicle
{
    /// <summary>The barrel's body. It points ahead at −180 degrees and straight up at −90.</summary>
    public Body GunRb;

    /// <summary>The barrel's visual.</summary>
    public SceneObject Barrel;
    public float ShootForce = 20;   // m/s
    public int MaxShots = 3;

    /// <summary>Whether the number of shots is unlimited.</summary>
    public bool IsEndless;

    /// <summary>Shows the player's flight path while they're in the cannon.</summary>
    public TrajectoryDrawer Trajectory;
    public CameraShakeArgs CameraShake = new();
    public Particles ShotParticles;

    int _currentShot;

    /// <summary>The rider who was just fired and hasn't landed yet.</summary>
    SController? _firedRider;

    public override bool StartsImmediately => true;

    /// <summary>Unlimited after the first shot, so the player can get back in from wherever they land.</summary>
    public override float Reach => _currentShot > 0 ? float.PositiveInfinity : base.Reach;

    /// <summary>Whether the player has neither fired nor aimed the cannon yet.</summary>
    public bool IsUnused => _currentShot == 0 && !HasBeenAimedWithKeys;

    protected override float ShotAngle => 180;

    float BarrelAngle => MainRb.Object.Angle + GunAngle;

    /// <summary>The velocity of the next shot. Shots leave to the left of the muzzle, because that's where the template's barrel points.</summary>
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
        string key = _currentShot == 0 ? "LoadedCannon" : IsEndless ? "EndlessCannon" : "Cannon", shotsLeft = IsEndless ? "" : $"{MaxShots - _currentShot}";
        info.InteractText = _firedRider != null ? shotsLeft : string.Format(Game.Localization.Get($"Interactable.Message.{key}"), shotsLeft);   // longer text would hide what the figure is flying towards
        return info;
    }

    public override void Dismount()
    {
        Stick!.Ungrab();
        base.Dismount();
    }

    /// <summary>Returns the direction of the flattest arc that reaches the target, or the closest one possible if the target is out of range.</summary>
    protected override Vector2 GetShotDirection(Vector2 targetOffset)
    {
        float gravity = -Physics.Gravity.Y, speedSquared = ShootForce * ShootForce;
        float discriminant = speedSquared * speedSquared - gravity * (gravity * targetOffset.X * targetOffset.X + 2 * targetOffset.Y * speedSquared);
        return gravity == 0 ? targetOffset : new(gravity * targetOffset.X, speedSquared - MathF.Sqrt(Math.Max(0, discriminant)));
    }

    protected override void OnFixedStep() => GunRb.RotateTo(BarrelAngle);

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_firedRider?.physicsController is { } body && (body.isGrounded || body.IsInFluid) && body.DistanceToInteractable(this) > base.Reach)
            _firedRider = null;
        Trajectory.Enable(Stick is { IsPlayer: true });
        if (Stick != null)
            Trajectory.Set(Stick.GetCurrentRootT().Position, ShotVelocity);   // starts at the rider instead of the muzzle, because gravity already acts inside the barrel
    }

    /// <summary>Reloads the cannon and resets its barrel.</summary>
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
