using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cheats;

namespace Mirevale.Hud;

/// <summary>Handles the flying cheat. The figure takes off when the player uses the joystick or the arrow keys, hovers when they let go, and flies until something else takes control of it, e.g. a vehicle.</summary>
public partial class ControlScreen_Ragdoll
{
    const float MaxFlightSpeed = 10;   // m/s
    const float HoverDamping = 0.95f;   // fraction of the speed kept every 1/60 s while hovering
    const float JoystickDeadZone = 0.5f;   // fraction of the joystick's range
    const float MaxLeanAngle = 155;   // degrees from upright; at 180, the limbs would turn in different directions

    public Joystick FlyJoystick;
    public float FlySpeed = 10;   // acceleration in m/s²

    /// <summary>The Up key for getting up. Disabled while the flying cheat is on, because players steer with the same key.</summary>
    public ButtonKey StandupKey;
    public SceneObject StandupKeyCap;

    Vector2 _flyDirection;

    public bool IsFlying { get; private set; }

    void DrawControls()
    {
        bool canFly = CheatsController.Current.Fly;
        RotateLeftButton.EnableRootGO(!canFly);
        RotateRightButton.EnableRootGO(!canFly);
        StandupKey.Enabled = StandupKeyCap.Active = !canFly;
        FlyJoystick.Object.Active = canFly;
    }

    /// <summary>Reads the flight direction from the keys, or from the joystick if none are held, and starts or ends the flight if necessary.</summary>
    void SteerFlight()
    {
        Vector2 keyDirection = new(GetDirection(IsHeld(InputAction.Left), IsHeld(InputAction.Right)), GetDirection(IsHeld(InputAction.Down), IsHeld(InputAction.Up)));
        _flyDirection = keyDirection != default ? Geometry.Normalize(keyDirection) : FlyJoystick.value.Length() < JoystickDeadZone ? default : FlyJoystick.value;
        bool canFly = CheatsController.Current.Fly && _stick is { IsFree: true, IsMountedOnVehicle: false };
        if (IsFlying != (canFly && (IsFlying || _flyDirection != default)))
            EnableFlight(!IsFlying);
    }

    void EnableFlight(bool enable)
    {
        IsFlying = enable;
        foreach (SPhysicsLimb limb in _stick.physicsController.physicsLimbs)
            (limb.rb.MaxSpeed, limb.rb.HasGravity) = (enable ? MaxFlightSpeed : float.MaxValue, !enable);
        if (enable)
        {
            CameraFollow.inst!.FollowFreely(_stick.GetCurrentRootT());
            return;
        }
        _stick.movement.GoLimp();
        _stick.PlayStuntHard("standing_idle");
    }

    protected override void OnFixedStep()
    {
        if (!IsFlying)
            return;
        float damping = MathF.Pow(HoverDamping, Clock.Step * 60);
        if (_flyDirection.X != 0)
            _stick.SetOrientation(SUtils.ToOrientation(MathF.Sign(_flyDirection.X)));
        _stick.PlayStuntHard(_flyDirection == default ? "standing_idle" : "fly_1");
        foreach (SPhysicsLimb limb in _stick.physicsController.physicsLimbs)
            limb.rb.Velocity = _flyDirection == default ? limb.rb.Velocity * damping : limb.rb.Velocity + _flyDirection * FlySpeed * Clock.Step;
        _stick.physicsController.SetStabilizationLimbsJoints(GetLeanAngle(), spring: 300, damper: 0.2f, maxForce: null);
    }

    /// <summary>Returns how far the figure leans to fly head first, in degrees from upright. Positive angles lean towards +x.</summary>
    float GetLeanAngle() => _flyDirection == default ? 0 : SUtils.ToInt(_stick.Orientation) * MathF.Min(MaxLeanAngle, float.RadiansToDegrees(MathF.Atan2(MathF.Abs(_flyDirection.X), _flyDirection.Y)));
}
