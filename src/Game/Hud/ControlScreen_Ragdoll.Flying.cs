using Mirevale.Gameplay.Cheats;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.Hud;

/// <summary>Flying, for whoever cheats: where the joystick or the arrows point, and in their middle he brakes and hovers. It begins with the first push and lasts until something else takes the figure over.</summary>
public partial class ControlScreen_Ragdoll
{
    /// <summary>In metres a second.</summary>
    const float TopSpeed = 10;

    /// <summary>The share of his speed that is left after a sixtieth of a second of hovering.</summary>
    const float HoverDamping = 0.95f;

    /// <summary>Of the joystick, around its middle.</summary>
    const float DeadZone = 0.5f;

    /// <summary>In degrees from upright. Straight down his limbs couldn't agree which way round to turn.</summary>
    const float MaxDiveAngle = 155;

    public Joystick FlyJoystick;

    /// <summary>How much faster he gets in a second.</summary>
    public float FlySpeed = 10;

    /// <summary>Steers while he can fly.</summary>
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

    /// <summary>Held keys are the joystick, fully pushed.</summary>
    void SteerFlight()
    {
        Vector2 keys = new(GetDirection(IsHeld(InputAction.Left), IsHeld(InputAction.Right)), GetDirection(IsHeld(InputAction.Down), IsHeld(InputAction.Up)));
        _flyDirection = keys != default ? Geometry.Normalize(keys) : FlyJoystick.value.Length() < DeadZone ? default : FlyJoystick.value;
        bool canFly = CheatsController.Current.Fly && _stick is { IsFree: true, IsMountedOnVehicle: false };
        if (IsFlying != (canFly && (IsFlying || _flyDirection != default)))
            EnableFlight(!IsFlying);
    }

    void EnableFlight(bool enable)
    {
        IsFlying = enable;
        foreach (SPhysicsLimb limb in _stick.physicsController.physicsLimbs)
            (limb.rb.MaxSpeed, limb.rb.HasGravity) = (enable ? TopSpeed : float.MaxValue, !enable);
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

    /// <summary>Degrees from upright towards +x: his head leads.</summary>
    float GetLeanAngle() => _flyDirection == default ? 0 : SUtils.ToInt(_stick.Orientation) * MathF.Min(MaxDiveAngle, float.RadiansToDegrees(MathF.Atan2(MathF.Abs(_flyDirection.X), _flyDirection.Y)));
}
