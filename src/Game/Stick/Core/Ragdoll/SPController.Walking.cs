namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>Makes a standing ragdoll walk, even up slopes and stairs.</summary>
public partial class SPController
{
    const float WalkSpring = 1000;   // N·m/rad
    const float WalkSpeed = 1.5f;   // m/s on level ground
    const float SlopeCheckDistance = 0.3f, MaxGroundDistance = 1.5f,   // metres in front of the torso and below it
        MaxSlope = 50;   // degrees
    const float MinGroundFriction = 0.1f;   // feet can't push the figure uphill on ice
    const float TorsoTilt = 0.6f;   // fraction of the slope; the other limbs tilt all the way
    const float UphillPush = 1.9f;   // relative to the force that pulls the figure downhill; more than 1 because the feet slip
    const float BrakingSpeed = 3;   // m/s; a figure that walks downhill faster brakes, or it would often fall at the foot of the slope

    /// <summary>The highest obstacle a walking figure can hop over, in metres.</summary>
    public const float MaxStepUp = 0.6f;
    const float HopClearance = 0.1f, ObstacleCheckDistance = 0.9f;   // metres

    const float HopSpeed = 1.5f, MaxStuckSpeed = 0.75f,   // m/s
        StuckTime = 0.3f;   // seconds without progress before the figure hops
    const float MinObstacleNormal = 0.7f;   // horizontal component of the normal; the figure only hops onto gentler slopes if it can walk up there
    const float FootLength = 0.3f, MinFootDepth = 0.02f,   // metres
        FootReleaseSpeed = 5;   // m/s

    /// <summary>The last time the figure made progress, or stood without trying to. Not updated while it's lying down.</summary>
    double _lastProgressTime;

    bool IsFollowingWalkClip => IsWalking && Controller.animationController.anim.GetStateName() == FigureMovement.WalkClip;

    /// <summary>Makes the limbs follow the skeleton. Uphill, they tilt with the ground, so the feet don't get caught, and the figure gets a push. Downhill, it brakes if it's too fast.</summary>
    void Walk()
    {
        int direction = SUtils.ToInt(Orientation);
        float slope = GetSlope(out float groundSpeed);
        bool isUphill = slope * direction > 0;
        float tilt = isUphill ? slope : 0;
        SetConfigrableJointsToAnimation(WalkSpring, 0, null, tilt);
        foreach (StabilizationLimb torso in NewStabilizationLimbs)
            torso.Joint.Target = TorsoTilt * tilt - _torsoAngle;
        if (isGrounded && (isUphill || (GetMeanVelocity().X - groundSpeed) * direction > BrakingSpeed))
            AddVelocityToAllLimbs(Geometry.Direction(slope) * (UphillPush * -Physics.Gravity.Y * MathF.Sin(float.DegreesToRadians(slope)) * Clock.Step));
        if (IsStuck())
        {
            ReleaseCaughtFeet();
            HopOverObstacle(isOnSlope: isUphill);
        }
    }

    /// <summary>Returns the angle of the ground in front of the figure in degrees, or 0 if it isn't walking or can't walk there.</summary>
    float GetSlope(out float groundSpeed)
    {
        groundSpeed = 0;
        if (!IsFollowingWalkClip || !Physics.Raycast(Root.t.Position + new Vector2(SlopeCheckDistance * SUtils.ToInt(Orientation), 0), -Vector2.UnitY, MaxGroundDistance, groundedLayerMask, out RayHit ground)
            || ground.Collider.Surface.Friction < MinGroundFriction)
            return 0;
        groundSpeed = ground.Collider.Body?.Velocity.X ?? 0;
        float slope = Geometry.AngleOf(ground.Normal) - 90;
        return MathF.Abs(slope) < MaxSlope ? slope : 0;
    }

    /// <summary>Returns whether a figure on the ground has been walking on the spot for a while.</summary>
    bool IsStuck()
    {
        if (!IsFollowingWalkClip || GetMeanVelocity().X * SUtils.ToInt(Orientation) > MaxStuckSpeed)
            _lastProgressTime = Clock.Now;
        return isGrounded && Clock.Now >= _lastProgressTime + StuckTime;
    }

    /// <summary>Lifts the figure if a foot is below the surface of the ground, where it gets caught. This can happen when figures turn around on stairs or slopes, or land hard.</summary>
    void ReleaseCaughtFeet()
    {
        float depth = 0;
        foreach (SPhysicsLimb limb in physicsLimbs)
            if (limb.limbName is "rleg3" or "lleg3")
            {
                Box foot = limb.col.Bounds;
                depth = Math.Max(depth, GetDepth(foot.Center, MaxGroundDistance));   // even the knees can be below the surface
                depth = Math.Max(depth, Math.Max(GetDepth(foot.Low, MaxStepUp), GetDepth(foot.Low with { X = foot.High.X }, MaxStepUp)));
            }
        if (depth > MinFootDepth)
            foreach (SPhysicsLimb limb in physicsLimbs)
                limb.t.Position += new Vector2(0, Math.Min(depth, FootReleaseSpeed * Clock.Step));

        float GetDepth(Vector2 point, float maxDepth)
        {
            if (!Physics.Raycast(point + new Vector2(0, maxDepth), -Vector2.UnitY, maxDepth, groundedLayerMask, out RayHit surface))
                return 0;
            float depth = surface.Point.Y - point.Y;
            bool isBelowBoard = Physics.Raycast(point, Vector2.UnitY, depth - MinFootDepth, groundedLayerMask, out _);
            return isBelowBoard ? 0 : depth - FootLength * MathF.Abs(surface.Normal.X / surface.Normal.Y);   // on a slope, one corner of the foot's bounds is always below the surface
        }
    }

    /// <summary>Makes the figure hop onto a low obstacle if there is room on top.</summary>
    void HopOverObstacle(bool isOnSlope)
    {
        Vector2 forward = new(SUtils.ToInt(Orientation), 0);
        Box body = GetBounds();
        Vector2 rayOrigin = new Vector2(Root.t.Position.X, body.Low.Y + HopClearance / 2) - forward * ObstacleCheckDistance / 2;
        if (Physics.Raycast(rayOrigin, forward, ObstacleCheckDistance, groundedLayerMask, out RayHit wallHit) && (isOnSlope || MathF.Abs(wallHit.Normal.X) > MinObstacleNormal)
            && !Physics.Raycast(rayOrigin + new Vector2(0, MaxStepUp), forward, 1.5f * ObstacleCheckDistance, groundedLayerMask, out _)
            && Physics.Raycast(wallHit.Point + new Vector2(HopClearance / 2 * forward.X, MaxStepUp), -Vector2.UnitY, MaxStepUp, groundedLayerMask, out RayHit topHit)
            && !Physics.Raycast(topHit.Point + new Vector2(0, HopClearance), Vector2.UnitY, body.Size.Y, groundedLayerMask, out _))
            AddVelocityToAllLimbs(new Vector2(HopSpeed * forward.X, MathF.Sqrt(-2 * Physics.Gravity.Y * (topHit.Point.Y - rayOrigin.Y + 2 * HopClearance))) - GetMeanVelocity());
    }
}
