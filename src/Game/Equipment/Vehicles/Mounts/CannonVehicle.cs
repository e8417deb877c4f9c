using Korvo.Audio;
using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.Gameplay.View;
using Mirevale.Stick.Core;
using Mirevale.Stick.Core.Ragdoll;
using Mirevale.Ui.Audio;

namespace Mirevale.Equipment.Vehicles.Mounts;

/// <summary>Its rider is its ball. As long as it has shots it takes him back, from wherever he flew to.</summary>
public class CannonVehicle : Vehicle
{
    public Body GunRb;

    /// <summary>The muzzle. The ball flies to its left.</summary>
    public SceneObject ShootPoint;

    /// <summary>Degrees of the barrel: at −180 it points to the right, at −90 straight up.</summary>
    public float MinGunAngle = -180, MaxGunAngle = -90, StartGunAngle = -180;

    /// <summary>Degrees a second.</summary>
    public float GunTurnSpeed = 60;

    /// <summary>Metres a second.</summary>
    public float ShootForce = 20;
    public int MaxShots = 3;

    /// <summary>Where the ball would fly, shown as long as one sits in it.</summary>
    public TrajectoryDrawer Trajectory;
    public CameraShakeArgs CameraShake = new();
    public Particles ShotParticles;
    public AudioInfoSO ShotAudioInfo;

    /// <summary>With it the player comes back; it tells how often he still can.</summary>
    public SceneObject CanvasRoot;
    public MButton RemountButton;
    public Label RemountsLeftText;

    float _gunAngle;
    int _currentShot;

    /// <summary>Whom it shot last.</summary>
    SController? _stick;

    /// <summary>Whoever sits in a cannon wants to be shot.</summary>
    public override bool StartsAtOnce => true;
    public Vector2 ShootPosition => ShootPoint.Position;
    public Vector2 ShootDirection => -ShootPoint.Right;

    public void Set(int maxShots, float shootForce) => (MaxShots, ShootForce) = (maxShots, shootForce);

    /// <summary>For every frame: 1 turns the barrel clockwise.</summary>
    public void SetInput(int input) => _gunAngle = Math.Clamp(_gunAngle - input * GunTurnSpeed * Clock.Delta, MinGunAngle, MaxGunAngle);

    public override void MountStick(SController stick, VehiclePose? pose)
    {
        Lower();
        base.MountStick(stick, pose: null);
        CanvasRoot.Active = false;
    }

    public void Fire()
    {
        SController ball = _stick = Stick!;
        Vector2 way = ShootDirection * ShootForce;
        Dismount();
        ball.physicsController.AddVelocityToAllLimbs(way);
        CameraFollow.inst?.ShakeCamera(CameraShake);
        ShotParticles.Play();
        ball.PlayScreamSound();
        AudioManager.Instance.PlayAt(ShotAudioInfo, ShootPosition);
        _currentShot++;
        CanvasRoot.Active = _currentShot < MaxShots;
        RemountsLeftText.Text = $"{MaxShots - _currentShot}";
    }

    public override void Dismount()
    {
        Stick!.Ungrab();
        base.Dismount();
    }

    /// <summary>Whoever stands on a stage, or rides something else, stays there.</summary>
    public void Remount()
    {
        if (_stick is { condition: SCondition.alive, IsMountedOnVehicle: false, State.Value: SCState.physics or SCState.shoot_mode } ball && CanInteract(new()))
            _ = MountStickRuntime(ball);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Lower();
        CanvasRoot.Active = false;
        RemountButton.OnClickEvent += Remount;
        this.Listen<OnInGameRestartEvent>(_ => Load());
    }

    protected override void OnFixedStep() => GunRb.TurnTo(_gunAngle);

    protected override void OnFrame()
    {
        base.OnFrame();
        Trajectory.Enable(Stick is { IsPlayer: true });
        Trajectory.Set(ShootPosition, ShootDirection * ShootForce);
    }

    /// <summary>All its shots are there again.</summary>
    void Load()
    {
        (_currentShot, _stick, CanvasRoot.Active) = (0, null, false);
        Lower();
    }

    void Lower()
    {
        _gunAngle = Math.Clamp(StartGunAngle, MinGunAngle, MaxGunAngle);
        GunRb.Object.Angle = _gunAngle;
    }
}
