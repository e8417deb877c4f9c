namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>How the ragdoll is thrown, turned and kept upright.</summary>
public partial class SPController
{
    const float LeastTorque = 0.1f, ControlStrength = 1.5f, ControlRate = 30, ControlledSpin = 15;
    const float UprightWithin = 30, StabilizedSpin = 20, HeldDrag = 1, FreeDrag = 0.05f;
    const float LadderSpeed = 50;

    /// <summary>In degrees: a trunk that leans more doesn't come up again.</summary>
    const float FallenBeyond = 60;

    /// <summary>The share of its lean that a trunk that stands loses in a second: without it, a load in the hands would bend it little by little.</summary>
    const float Righting = 2;

    /// <summary>In metres per second: nobody rolls faster by his own strength.</summary>
    const float RollingPace = 2.5f;

    /// <summary>In metres: whoever walks hops over a hurdle so high, and a little higher than it is. He feels for it so far.</summary>
    public const float Hurdle = 0.6f;
    const float Clearance = 0.1f, Stride = 0.9f;

    /// <summary>In metres per second: how fast he hops on, and how slow he treads on the spot; and for how many seconds he does that first.</summary>
    const float HoppingPace = 1.5f, TreadingPace = 0.75f, Treading = 0.3f;

    /// <summary>Of a wall's normal: a slope that leans more is walked up.</summary>
    const float Steep = 0.7f;

    /// <summary>Metres per second that are forgotten in a second.</summary>
    const float Forgetting = 30;

    /// <summary>Of the whole figure, in metres per second: its fastest, until it has forgotten that. Only a player's is remembered.</summary>
    float _pace;

    /// <summary>When he last came further on his legs, or had no ground below them.</summary>
    double _gotOn;

    bool IsPlayers => initializationSettings.ownerType == StickmanOwnerType.Player;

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
            body.SpinDrag = tilt <= UprightWithin ? HeldDrag : FreeDrag;
            if (tilt <= UprightWithin)
                body.Spin = float.DegreesToRadians(lean) * Righting;
            else if (tilt <= FallenBeyond)
            {
                body.MaxSpin = StabilizedSpin;
                body.AddTorque(Clock.Step * MathF.Pow(tilt, 1.5f) * (lean >= 0 ? stabilizationTorque : -stabilizationTorque));
            }
        }
    }

    /// <summary>He may bend his back as he likes, and whoever rides leans with his seat.</summary>
    public bool HasFallen => !Controller.IsMountedOnVehicle && MathF.Abs(Geometry.NormalizeAngle(physicsLimbs[0].t.Angle)) > FallenBeyond;

    public void StopStabilizing()
    {
        foreach (Body body in stabilizationLimbs)
            body.SpinDrag = FreeDrag;
    }

    /// <summary>Takes the pose of the figure's skeleton, at rest and free to move.</summary>
    public void AlignToAnimation(SController controller) =>
        SUtils.AlignPhysicsToAnimation(this, controller.animationController, controller.activeAnimation.pToAConvertions, resetVelocity: true);

    public void AddJumpForce(JumpArgs args) => Throw(Geometry.Direction(args.jumpAngle) * jumpForce * args.jumpForceModifier);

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

    public void AddRunJumpForce(RunJumpArgs args) => Throw(Geometry.Direction(args.jumpAngle) * args.speedPercent * runJumpForce);

    /// <summary>To its mirror image, on the spot: who stood still stands. A limb's bone lies along its y.</summary>
    public void TurnRound()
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

        static Vector2 Mirrored(Vector2 way) => way with { X = -way.X };
    }

    /// <summary>Takes away what speed the whole figure has to either side of a direction, and says how much that was. It may go on turning.</summary>
    public Vector2 Brake(Vector2 direction)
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
    public void ThrowTo(Vector2 goal, float top)
    {
        Vector2 way = goal - GetRootT().Position;
        top = Math.Max(top, way.Y);
        float gravity = -Physics.Gravity.Y, rise = MathF.Sqrt(2 * gravity * top);
        Vector2 speed = gravity == 0 ? way : new(way.X * gravity / (rise + MathF.Sqrt(2 * gravity * (top - way.Y))), rise);
        LimbsRbAction(limb => limb.Velocity = speed);
    }

    /// <summary>All limbs fly the same way; each begins with a little turn of its own, so that no two jumps are alike.</summary>
    void Throw(Vector2 velocity)
    {
        foreach (SPhysicsLimb limb in physicsLimbs)
        {
            limb.SetIsKinematic(false);
            limb.rb.Spin = MRandom.Range(-1f, 1f);
            limb.rb.Velocity = velocity;
        }
    }

    /// <summary>The share of a blow that hurts. A player who rolls swings his limbs faster than he moves: that alone does no harm. The faster he falls, the more of it counts.</summary>
    internal float GetEarnest(Contact contact)
    {
        if (!IsPlayers)
            return 1;
        float speed = contact.Velocity.Length(), earnest = _pace * Math.Max(1, _pace / RollingPace) + (contact.OtherBody?.Velocity.Length() ?? 0);
        return speed <= earnest ? 1 : earnest * earnest / (speed * speed);   // the impulse grows with it, too
    }

    void RememberPace()
    {
        if (IsPlayers)
            _pace = Math.Max(GetMeanVelocity().Length(), _pace - Forgetting * Clock.Step);
    }

    /// <summary>Whoever treads against something low hops over it, if he can stand there.</summary>
    void TakeHurdle()
    {
        Vector2 speed = GetMeanVelocity(), pace = new(SUtils.ToInt(Orientation), 0);
        if (!isGrounded || speed.X * pace.X > TreadingPace || Controller.animationController.anim.State() != Moves.Walking)
            _gotOn = Clock.Now;
        if (Clock.Now < _gotOn + Treading)
            return;
        Box body = GetBounds();
        Vector2 heel = new Vector2(Root.t.Position.X, body.Low.Y + Clearance / 2) - pace * Stride / 2;
        if (Physics.Raycast(heel, pace, Stride, groundedLayerMask, out RayHit edge) && MathF.Abs(edge.Normal.X) > Steep
            && !Physics.Raycast(heel + new Vector2(0, Hurdle), pace, 1.5f * Stride, groundedLayerMask, out _)
            && Physics.Raycast(edge.Point + new Vector2(Clearance / 2 * pace.X, Hurdle), -Vector2.UnitY, Hurdle, groundedLayerMask, out RayHit top)
            && !Physics.Raycast(top.Point + new Vector2(0, Clearance), Vector2.UnitY, body.Size.Y, groundedLayerMask, out _))
            AddVelocityToAllLimbs(new Vector2(HoppingPace * pace.X, MathF.Sqrt(-2 * Physics.Gravity.Y * (top.Point.Y - heel.Y + 2 * Clearance))) - speed);
    }

    void TurnByControl()
    {
        if (MathF.Abs(torque) <= LeastTorque)
            return;
        foreach (SPhysicsLimb limb in torqueControllLimbs)
        {
            limb.rb.MaxSpin = ControlledSpin;
            limb.rb.AddTorque(torque * Clock.Step * ControlRate);
        }
    }
}
