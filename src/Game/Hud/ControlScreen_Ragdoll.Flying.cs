using Mirevale.Gameplay.Cheats;
using Mirevale.Gameplay.View;

namespace Mirevale.Hud;

/// <summary>Flying, for whoever cheats: where the joystick or the arrows point, and in their middle he brakes and hovers. It begins with the first push and lasts until something else takes the figure over.</summary>
public partial class ControlScreen_Ragdoll
{
    /// <summary>In metres a second.</summary>
    const float TopSpeed = 10;

    /// <summary>The share of his speed that is left after a sixtieth of a second of hovering.</summary>
    const float Braking = 0.95f;

    /// <summary>Of the joystick, around its middle.</summary>
    const float DeadZone = 0.5f;

    /// <summary>In degrees from upright. Straight down his limbs couldn't agree which way round to turn.</summary>
    const float SteepestDive = 155;

    public Joystick FlyJoystick;

    /// <summary>How much faster he gets in a second.</summary>
    public float FlySpeed = 10;

    /// <summary>Steers while he can fly.</summary>
    public ButtonKey StandupKey;
    public SceneObject StandupKeyCap;

    Vector2 _course;

    public bool IsFlying { get; private set; }

    void DrawControls()
    {
        bool flies = CheatsController.Current.Fly;
        RotateLeftButton.EnableRootGO(!flies);
        RotateRightButton.EnableRootGO(!flies);
        StandupKey.Enabled = StandupKeyCap.Active = !flies;
        FlyJoystick.Object.Active = flies;
    }

    /// <summary>Held keys are the joystick, fully pushed.</summary>
    void SteerFlight()
    {
        Vector2 keys = new(GetDirection(IsHeld(InputAction.Left), IsHeld(InputAction.Right)), GetDirection(IsHeld(InputAction.Down), IsHeld(InputAction.Up)));
        _course = keys != default ? Geometry.Normalize(keys) : FlyJoystick.value.Length() < DeadZone ? default : FlyJoystick.value;
        bool canFly = CheatsController.Current.Fly && _stick is { IsFree: true, IsMountedOnVehicle: false };
        if (IsFlying != (canFly && (IsFlying || _course != default)))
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
        _stick.moves.Slacken();
        _stick.PlayStuntHard("standing_idle");
    }

    protected override void OnFixedStep()
    {
        if (!IsFlying)
            return;
        float left = MathF.Pow(Braking, Clock.Step * 60);
        if (_course.X != 0)
            _stick.SetOrientation(SUtils.ToOrientation(MathF.Sign(_course.X)));
        _stick.PlayStuntHard(_course == default ? "standing_idle" : "fly_1");
        foreach (SPhysicsLimb limb in _stick.physicsController.physicsLimbs)
            limb.rb.Velocity = _course == default ? limb.rb.Velocity * left : limb.rb.Velocity + _course * FlySpeed * Clock.Step;
        _stick.physicsController.SetStabilizationLimbsJoints(Lean(), spring: 300, damper: 0.2f, maxForce: null);
    }

    /// <summary>Degrees from upright towards +x: his head leads.</summary>
    float Lean() => _course == default ? 0 : SUtils.ToInt(_stick.Orientation) * MathF.Min(SteepestDive, float.RadiansToDegrees(MathF.Atan2(MathF.Abs(_course.X), _course.Y)));
}
