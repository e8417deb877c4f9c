namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>How the ragdoll is thrown, turned and kept upright.</summary>
public partial class SPController
{
    const float MinTorque = 0.1f, ControlStrength = 1.5f, ControlRate = 30, MaxControlSpin = 15;
    const float UprightAngle = 30, MaxStabilizationSpin = 20, UprightSpinDrag = 1, FreeSpinDrag = 0.05f;
    const float LadderSpeed = 50;

    /// <summary>In degrees: a trunk that leans more doesn't come up again.</summary>
    const float FallenAngle = 60;

    /// <summary>The share of its lean that a trunk that stands loses in a second: without it, a load in the hands would bend it little by little.</summary>
    const float UprightingRate = 2;

    /// <summary>In metres per second: nobody rolls faster by his own strength.</summary>
    const float MaxRollingSpeed = 2.5f;

    /// <summary>In metres: whoever walks hops over a hurdle so high, and a little higher than it is. He feels for it so far.</summary>
    public const float MaxStepUp = 0.6f;
    const float HopClearance = 0.1f, ObstacleDistance = 0.9f;

    /// <summary>In metres per second: how fast he hops on, and how slow he treads on the spot; and for how many seconds he does that first.</summary>
    const float HopSpeed = 1.5f, MaxStuckSpeed = 0.75f, StuckTime = 0.3f;

    /// <summary>Of a wall's normal: a slope that leans more is walked up.</summary>
    const float MinObstacleNormal = 0.7f;

    /// <summary>Metres per second that are forgotten in a second.</summary>
    const float RecentSpeedDecay = 30;

    /// <summary>Of the whole figure, in metres per second: its fastest, until it has forgotten that. Only a player's is remembered.</summary>
    float _recentSpeed;

    /// <summary>When he last came further on his legs, or had no ground below them.</summary>
    double _lastProgressTime;

    bool IsPlayerOwned => initializationSettings.ownerType == StickmanOwnerType.Player;

    /// <summary>Metres per second.</summary>
    public float runJumpForce, jumpForce;

    /// <summary>How strongly the player turns his figure.</summary>
    public float groundTorque, airTorque, hangingTorque;
    public SPhysicsLimb[] torqueControllLimbs;

    /// <summary>What is kept upright, and how strongly.</summary>
    public Body[] stabilizationLimbs;
    public float stabilizationTorque;

    /// <summary>Turns the figure in every step; positive is counter-clockwise.</summary>
    public float torque { get; private set; }

    public void SetTorque(float t) => torque = t;

    public void ApplyControllTorque(float t) => torque = t * ControlStrength;

    /// <summary>A direction of 1 turns clockwise, or swings to the right whoever hangs: there the legs lead.</summary>
    public void ApplyControllTorque(float direction, ControllTorqueType type)
    {
        float? strength = type switch
        {
            ControllTorqueType.air => airTorque,
            ControllTorqueType.ground => groundTorque,
            ControllTorqueType.hanging => -hangingTorque,
            _ => null,
        };
        if (strength is { } t)
            ApplyControllTorque(-direction * t);
    }

    /// <summary>Holds a trunk that stands, pulls up one that leans, and lets go of one that falls. For every step.</summary>
    public void StabilizeStickman()
    {
        foreach (Body body in stabilizationLimbs)
        {
            float lean = Geometry.NormalizeAngle(-body.Object.Angle), tilt = MathF.Abs(lean);
            body.SpinDrag = tilt <= UprightAngle ? UprightSpinDrag : FreeSpinDrag;
            if (tilt <= UprightAngle)
                body.Spin = float.DegreesToRadians(lean) * UprightingRate;
            else if (tilt <= FallenAngle)
            {
                body.MaxSpin = MaxStabilizationSpin;
                body.AddTorque(Clock.Step * MathF.Pow(tilt, 1.5f) * (lean >= 0 ? stabilizationTorque : -stabilizationTorque));
            }
        }
    }

    /// <summary>He may bend his back as he likes, and whoever rides leans with his seat.</summary>
    public bool HasFallen => !Controller.IsMountedOnVehicle && MathF.Abs(Geometry.NormalizeAngle(physicsLimbs[0].t.Angle)) > FallenAngle;

    public void StopStabilizing()
    {
        foreach (Body body in stabilizationLimbs)
            body.SpinDrag = FreeSpinDrag;
    }

    /// <summary>Takes the pose of the figure's skeleton, at rest and free to move.</summary>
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
            limb.rb.Velocity = ladderVelocity * LadderSpeed;
    }

    public void AddRunJumpForce(RunJumpArgs args) => Launch(Geometry.Direction(args.jumpAngle) * args.speedPercent * runJumpForce);

    /// <summary>To its mirror image, on the spot: who stood still stands. A limb's bone lies along its y.</summary>
    public void TurnAround()
    {
        Ungrab();
        ApplyJointLimits();
        (Vector2 middle, Vector2 speed) = (Root.t.Position, Root.rb.Velocity);
        foreach (SPhysicsLimb limb in physicsLimbs)
        {
            limb.t.Position = middle + Mirrored(limb.t.Position - middle);
            limb.t.Angle = -limb.t.Angle;
            limb.rb.Velocity = speed + Mirrored(limb.rb.Velocity - speed);
            limb.rb.Spin = -limb.rb.Spin;
        }

        static Vector2 Mirrored(Vector2 offset) => offset with { X = -offset.X };
    }

    /// <summary>Takes away what speed the whole figure has to either side of a direction, and says how much that was. It may go on turning.</summary>
    public Vector2 RemoveVelocityAlong(Vector2 direction)
    {
        Vector2 speed = direction * Vector2.Dot(GetMeanVelocity(), direction);
        AddVelocityToAllLimbs(-speed);
        return speed;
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

    /// <summary>It comes down there from so many metres above here, or as high as that is. Where nothing falls the way is straight.</summary>
    public void LaunchTo(Vector2 target, float apexHeight)
    {
        Vector2 offset = target - GetRootT().Position;
        apexHeight = Math.Max(apexHeight, offset.Y);
        float gravity = -Physics.Gravity.Y, rise = MathF.Sqrt(2 * gravity * apexHeight);
        Vector2 speed = gravity == 0 ? offset : new(offset.X * gravity / (rise + MathF.Sqrt(2 * gravity * (apexHeight - offset.Y))), rise);
        LimbsRbAction(limb => limb.Velocity = speed);
    }

    /// <summary>All limbs fly the same way; each begins with a little turn of its own, so that no two jumps are alike.</summary>
    void Launch(Vector2 velocity)
    {
        foreach (SPhysicsLimb limb in physicsLimbs)
        {
            limb.SetIsKinematic(false);
            limb.rb.Spin = MRandom.Range(-1f, 1f);
            limb.rb.Velocity = velocity;
        }
    }

    /// <summary>The share of a blow that hurts. A player who rolls swings his limbs faster than he moves: that alone does no harm. The faster he falls, the more of it counts.</summary>
    internal float GetImpactFactor(Contact contact)
    {
        if (!IsPlayerOwned)
            return 1;
        float speed = contact.Velocity.Length(), effectiveSpeed = _recentSpeed * Math.Max(1, _recentSpeed / MaxRollingSpeed) + (contact.OtherBody?.Velocity.Length() ?? 0);
        return speed <= effectiveSpeed ? 1 : effectiveSpeed * effectiveSpeed / (speed * speed);   // the impulse grows with it, too
    }

    void UpdateRecentSpeed()
    {
        if (IsPlayerOwned)
            _recentSpeed = Math.Max(GetMeanVelocity().Length(), _recentSpeed - RecentSpeedDecay * Clock.Step);
    }

    /// <summary>Whoever treads against something low hops over it, if he can stand there.</summary>
    void HopOverObstacle()
    {
        Vector2 speed = GetMeanVelocity(), forward = new(SUtils.ToInt(Orientation), 0);
        if (!isGrounded || speed.X * forward.X > MaxStuckSpeed || Controller.animationController.anim.State() != FigureMovement.WalkClip)
            _lastProgressTime = Clock.Now;
        if (Clock.Now < _lastProgressTime + StuckTime)
            return;
        Box body = GetBounds();
        Vector2 heel = new Vector2(Root.t.Position.X, body.Low.Y + HopClearance / 2) - forward * ObstacleDistance / 2;
        if (Physics.Raycast(heel, forward, ObstacleDistance, groundedLayerMask, out RayHit edge) && MathF.Abs(edge.Normal.X) > MinObstacleNormal
            && !Physics.Raycast(heel + new Vector2(0, MaxStepUp), forward, 1.5f * ObstacleDistance, groundedLayerMask, out _)
            && Physics.Raycast(edge.Point + new Vector2(HopClearance / 2 * forward.X, MaxStepUp), -Vector2.UnitY, MaxStepUp, groundedLayerMask, out RayHit top)
            && !Physics.Raycast(top.Point + new Vector2(0, HopClearance), Vector2.UnitY, body.Size.Y, groundedLayerMask, out _))
            AddVelocityToAllLimbs(new Vector2(HopSpeed * forward.X, MathF.Sqrt(-2 * Physics.Gravity.Y * (top.Point.Y - heel.Y + 2 * HopClearance))) - speed);
    }

    void ApplyTorqueToLimbs()
    {
        if (MathF.Abs(torque) <= MinTorque)
            return;
        foreach (SPhysicsLimb limb in torqueControllLimbs)
        {
            limb.rb.MaxSpin = MaxControlSpin;
            limb.rb.AddTorque(torque * Clock.Step * ControlRate);
        }
    }
}
