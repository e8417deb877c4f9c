using Korvo.Audio;
using Mirevale.Core.Bodies;
using Mirevale.Gameplay.View;
using Mirevale.Gameplay.View.Shakes;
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
    SController? _ball;

    /// <summary>Whoever sits in a cannon wants to be shot.</summary>
    public override bool StartsAtOnce => true;

    /// <summary>Whom it has shot it takes back from wherever he flew to.</summary>
    public override float Reach => _currentShot > 0 ? float.PositiveInfinity : base.Reach;

    /// <summary>Its ball hasn't done anything yet.</summary>
    public bool IsUntouched => _currentShot == 0 && !IsTurned;

    protected override float ShotAngle => 180;

    float BarrelAngle => MainRb.Object.Angle + GunAngle;

    /// <summary>The ball flies to the left of the barrel.</summary>
    Vector2 Shot => -Muzzle.Right * ShootForce;

    public void Set(int maxShots, float shootForce) => (MaxShots, ShootForce) = (maxShots, shootForce);

    public override void MountStick(SController stick, VehiclePose? pose)
    {
        Lower();
        base.MountStick(stick, pose: null);
    }

    public void Fire()
    {
        SController ball = Stick!;
        Vector2 way = Shot;
        Dismount();
        ball.physicsController.AddVelocityToAllLimbs(way);
        ball.PlayStuntHard(Moves.Stretched);
        CameraFollow.inst?.ShakeCamera(CameraShake);
        ShotParticles.Play();
        Tween.Complete(Barrel);
        Barrel.PunchScale(new(-0.25f, 0.15f), 0.5f);
        ball.PlayScreamSound();
        AudioManager.Instance.PlayAt(ShotAudioInfo, Muzzle.Position);
        _currentShot++;
        _ball = ball;
    }

    public override bool CanInteract(InteractArgs args) => (IsEndless || _currentShot < MaxShots) && base.CanInteract(args);

    public override InteractableInfo GetInfo()
    {
        InteractableInfo info = base.GetInfo();
        string key = _currentShot == 0 ? "LoadedCannon" : IsEndless ? "EndlessCannon" : "Cannon", left = IsEndless ? "" : $"{MaxShots - _currentShot}";
        info.InteractText = _ball != null ? left : string.Format(Game.Localization.Get($"Interactable.Message.{key}"), left);   // long words would cover what he flies at
        return info;
    }

    public override void Dismount()
    {
        Stick!.Ungrab();
        base.Dismount();
    }

    /// <summary>In an arc, as flat as it can be. What is too far away he flies towards.</summary>
    protected override Vector2 ShotTo(Vector2 way)
    {
        float gravity = -Physics.Gravity.Y, force = ShootForce * ShootForce;
        float spare = force * force - gravity * (gravity * way.X * way.X + 2 * way.Y * force);
        return gravity == 0 ? way : new(gravity * way.X, force - MathF.Sqrt(Math.Max(0, spare)));
    }

    protected override void OnFixedStep() => GunRb.TurnTo(BarrelAngle);

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_ball?.physicsController is { } body && (body.isGrounded || body.IsInFluid) && body.DistanceToInteractable(this) > base.Reach)
            _ball = null;
        Trajectory.Enable(Stick is { IsPlayer: true });
        if (Stick != null)
            Trajectory.Set(Stick.GetCurrentRootT().Position, Shot);   // he falls in the barrel already
    }

    /// <summary>And loaded.</summary>
    protected override void Mend()
    {
        base.Mend();
        (_currentShot, _ball) = (0, null);
    }

    protected override void Lower()
    {
        base.Lower();
        GunRb.Object.Angle = BarrelAngle;
    }
}
