namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>Launches and rotates the ragdoll, and keeps it upright.</summary>
public partial class SPController
{
    const float MinTorque = 0.1f, ControlTorqueFactor = 1.5f, StepTorqueFactor = 30,
        MaxControlSpin = 15;   // radians per second
    const float UprightAngle = 30,   // degrees a standing torso can lean
        MaxStabilizationSpin = 20,   // radians per second
        UprightSpinDrag = 1, FreeSpinDrag = 0.05f;   // per second
    const float StepsPerSecond = 50;   // converts metres per physics step to m/s
    const float FallenAngle = 60;   // degrees; a torso that leans further than this can't straighten up again

    /// <summary>How fast a standing torso straightens up, as a fraction of its lean per second. Without this, anything heavy in the figure's hands would slowly bend the torso over.</summary>
    const float StraighteningRate = 2;
    const float MaxTurnTilt = 20;   // degrees; turning around can tilt the torso by up to twice this angle
    const float LyingReach = 0.6f,   // metres from a lying figure's middle towards its head or feet
        MaxGroundOffset = 1;   // metres above or below a lying figure
    const float MaxRollingSpeed = 2.5f;   // m/s; the fastest a figure can roll without help

    const float RecentSpeedDecay = 30;   // m/s lost per second

    /// <summary>The figure's recent top speed in m/s, which decays over time. Only tracked for the player.</summary>
    float _recentSpeed;

    bool IsPlayerOwned => initializationSettings.ownerType == StickmanOwnerType.Player;

    public float runJumpForce, jumpForce;   // m/s

    /// <summary>The torque for rotating the figure on the ground, in the air and while it's hanging.</summary>
    public float groundTorque, airTorque, hangingTorque;
    public SPhysicsLimb[] torqueControllLimbs;

    /// <summary>The limbs that are kept upright.</summary>
    public Body[] stabilizationLimbs;
    public float stabilizationTorque;

    /// <summary>The torque applied to the figure in every physics step. Positive values turn it counter-clockwise.</summary>
    public float torque { get; private set; }

    public void SetTorque(float value) => torque = value;

    public void ApplyControllTorque(float value) => torque = value * ControlTorqueFactor;

    /// <summary>Rotates the figure: clockwise if `direction` is 1. A hanging figure swings to the right instead, legs first.</summary>
    public void ApplyControllTorque(float direction, ControllTorqueType type)
    {
        float? strength = type switch
        {
            ControllTorqueType.air => airTorque,
            ControllTorqueType.ground => groundTorque,
            ControllTorqueType.hanging => -hangingTorque,
            _ => null,
        };
        if (strength is { } value)
            ApplyControllTorque(-direction * value);
    }

    /// <summary>Keeps a standing torso upright, pulls up a leaning one, and lets a falling one fall. Called in every physics step.</summary>
    public void StabilizeStickman()
    {
        foreach (Body body in stabilizationLimbs)
        {
            float lean = Geometry.NormalizeAngle(-body.Object.Angle), tilt = MathF.Abs(lean);
            body.SpinDrag = tilt <= UprightAngle ? UprightSpinDrag : FreeSpinDrag;
            if (tilt <= UprightAngle)
                body.Spin = float.DegreesToRadians(lean) * StraighteningRate;
            else if (tilt <= FallenAngle)
            {
                body.MaxSpin = MaxStabilizationSpin;
                body.AddTorque(Clock.Step * MathF.Pow(tilt, 1.5f) * (lean >= 0 ? stabilizationTorque : -stabilizationTorque));
            }
        }
    }

    /// <summary>Whether the figure is lying down, judging by its hip because the back can bend. Riders don't count, because they lean with their vehicle.</summary>
    public bool HasFallen => !Controller.IsMountedOnVehicle && MathF.Abs(Geometry.NormalizeAngle(physicsLimbs[0].t.Angle)) > FallenAngle;

    public void StopStabilizing()
    {
        foreach (Body body in stabilizationLimbs)
            body.SpinDrag = FreeSpinDrag;
    }

    /// <summary>Puts the ragdoll in the pose of a figure's skeleton and resets its velocity.</summary>
    public void AlignToAnimation(SController controller) =>
        SUtils.AlignPhysicsToAnimation(this, controller.animationController, controller.activeAnimation.pToAConvertions, resetVelocity: true);

    public void AddJumpForce(JumpArgs args) => Launch(Geometry.Direction(args.jumpAngle) * jumpForce * args.jumpForceModifier);

    public void AddLadderJumpForce(JumpArgs args)
    {
        log.Info($"Mod: {args.jumpForceModifier}");
        AddJumpForce(args);
    }

    public void AddLadderJumpForce(Vector2 ladderVelocity)
    {
        foreach (SPhysicsLimb limb in physicsLimbs)
            limb.rb.Velocity = ladderVelocity * StepsPerSecond;
    }

    public void AddRunJumpForce(RunJumpArgs args) => Launch(Geometry.Direction(args.jumpAngle) * args.speedPercent * runJumpForce);

    /// <summary>Mirrors the ragdoll on the spot, so that a standing figure stays on its feet, and a lying one on top of the ground. Walking figures immediately walk in the new direction.</summary>
    public void TurnAround()
    {
        Ungrab();
        ApplyJointLimits();
        Vector2 center = Root.t.Position, velocity = Root.rb.Velocity, newVelocity = velocity;
        float axisTilt = 0;   // degrees
        if (HasFallen)
            axisTilt = GetMeanSlope(center);
        else if (IsFollowingWalkClip && Physics.Raycast(center, -Vector2.UnitY, MaxGroundDistance, groundedLayerMask, out RayHit ground))
        {
            Vector2 feet = (GetPhysicsLimb("rleg3")!.t.Position + GetPhysicsLimb("lleg3")!.t.Position) / 2;
            axisTilt = Math.Clamp(Geometry.AngleOf(center - feet) - 90, -MaxTurnTilt, MaxTurnTilt);   // keeps the feet in place; otherwise, they would often trail behind, and the figure would march on the spot
            float groundSpeed = ground.Collider.Body?.Velocity.X ?? 0;
            newVelocity.X = groundSpeed + (ground.Collider.Surface.Friction >= MinGroundFriction ? WalkSpeed * SUtils.ToInt(Orientation)
                : Math.Clamp(groundSpeed - velocity.X, -WalkSpeed, WalkSpeed));   // on ice, a push would help figures uphill
        }
        foreach (SPhysicsLimb limb in physicsLimbs)
        {
            limb.t.Position = center + Mirror(limb.t.Position - center);
            limb.t.Angle = 2 * axisTilt - limb.t.Angle;   // bones run along the local y axis
            limb.rb.Velocity = newVelocity + Mirror(limb.rb.Velocity - velocity);
            limb.rb.Spin = -limb.rb.Spin;
        }

        Vector2 Mirror(Vector2 offset) => Geometry.Rotate(offset with { X = -offset.X }, 2 * axisTilt);
    }

    /// <summary>Returns the angle of the ground below a lying figure in degrees, or 0 if one side has no ground. Compares two points, because a single point says little on stairs or rubbish.</summary>
    float GetMeanSlope(Vector2 center)
    {
        return FindGround(-LyingReach, out RayHit left) && FindGround(LyingReach, out RayHit right) ? Geometry.AngleOf(right.Point - left.Point) : 0;

        bool FindGround(float offset, out RayHit ground) =>
            Physics.Raycast(center + new Vector2(offset, MaxGroundOffset), -Vector2.UnitY, 2 * MaxGroundOffset, groundedLayerMask, out ground);
    }

    /// <summary>Removes the velocity along an axis and returns it. The figure keeps rotating.</summary>
    public Vector2 RemoveVelocityAlong(Vector2 direction)
    {
        Vector2 velocity = direction * Vector2.Dot(GetMeanVelocity(), direction);
        AddVelocityToAllLimbs(-velocity);
        return velocity;
    }

    public void AddVelocityToAllLimbs(Vector2 velocity)
    {
        foreach (SPhysicsLimb limb in physicsLimbs)
            limb.rb.Velocity += velocity;
    }

    public void LimbsRbAction(Action<Body> action)
    {
        foreach (SPhysicsLimb limb in physicsLimbs)
            action(limb.rb);
    }

    /// <summary>Launches the figure in an arc that ends at the target, or in a straight line if there is no gravity. The arc is `apexHeight` metres high, or higher if the target is.</summary>
    public void LaunchTo(Vector2 target, float apexHeight)
    {
        Vector2 offset = target - GetRootT().Position;
        apexHeight = Math.Max(apexHeight, offset.Y);
        float gravity = -Physics.Gravity.Y, launchSpeed = MathF.Sqrt(2 * gravity * apexHeight);
        Vector2 velocity = gravity == 0 ? offset : new(offset.X * gravity / (launchSpeed + MathF.Sqrt(2 * gravity * (apexHeight - offset.Y))), launchSpeed);
        LimbsRbAction(limb => limb.Velocity = velocity);
    }

    /// <summary>Gives all limbs the same velocity, and each a small random spin, so no two jumps are alike.</summary>
    void Launch(Vector2 velocity)
    {
        foreach (SPhysicsLimb limb in physicsLimbs)
        {
            limb.SetIsKinematic(false);
            limb.rb.Spin = MRandom.Range(-1f, 1f);
            limb.rb.Velocity = velocity;
        }
    }

    /// <summary>Returns the fraction of an impact that does damage. Protects a rolling player, whose limbs hit the ground much faster than the figure itself moves.</summary>
    internal float GetImpactFactor(Contact contact)
    {
        if (!IsPlayerOwned)
            return 1;
        float speed = contact.Velocity.Length(), effectiveSpeed = _recentSpeed * Math.Max(1, _recentSpeed / MaxRollingSpeed) + (contact.OtherBody?.Velocity.Length() ?? 0);
        return speed <= effectiveSpeed ? 1 : effectiveSpeed * effectiveSpeed / (speed * speed);   // squared, because the impulse also grows with the speed
    }

    void UpdateRecentSpeed()
    {
        if (IsPlayerOwned)
            _recentSpeed = Math.Max(GetMeanVelocity().Length(), _recentSpeed - RecentSpeedDecay * Clock.Step);
    }

    void ApplyTorqueToLimbs()
    {
        if (MathF.Abs(torque) <= MinTorque)
            return;
        foreach (SPhysicsLimb limb in torqueControllLimbs)
        {
            limb.rb.MaxSpin = MaxControlSpin;
            limb.rb.AddTorque(torque * Clock.Step * StepTorqueFactor);
        }
    }
}
