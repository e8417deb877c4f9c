namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>Handles the joints that hold the ragdoll together and in its pose.</summary>
public partial class SPController
{
    const float MinImpactFraction = 0.1f;   // fraction of limpImpact; weaker hits have no effect on the joints

    /// <summary>The fraction of its strength an arm keeps while holding on to something. At this strength, the figure's weight pulls the arm straight.</summary>
    const float HoldingArmStrength = 0.2f;

    /// <summary>How fast the figure collapses as its joints weaken. At 2, it has fully collapsed when the joints have lost half their strength.</summary>
    const float CollapsePerStrengthLoss = 2;

    /// <summary>The default torque limit for turning limbs to an angle in world space, in N·m per kg. Enough to get up, but too little to fling the figure around.</summary>
    const float MaxDriveTorquePerKg = 10;

    /// <summary>The torso's angle in degrees, not counting the slope a figure is walking up.</summary>
    float _torsoAngle;

    /// <summary>The joints' current strength, from 0 (after the hardest hits) to 1.</summary>
    float _jointStrength = 1;

    public float limpImpact,   // speed × impulse of a hit that makes all joints go limp
        limpRecoveryTime;   // seconds until the joints are back to full strength

    /// <summary>The pose a figure collapses into after a hard hit, as joint angles for a figure that faces right.</summary>
    public float[] collapsedPose;

    /// <summary>One preset for each <see cref="JointsParamsState"/>.</summary>
    public List<JointParamsPreset> paramsPresets;

    /// <summary>The limbs kept upright while the figure walks. All others follow the skeleton.</summary>
    public StabilizationLimb[] NewStabilizationLimbs;

    /// <summary>The most recently set joint strength.</summary>
    public JointsParamsState jointParamsState { get; private set; }

    /// <summary>Sets how far each joint can bend, depending on the figure's orientation.</summary>
    public void ApplyJointLimits()
    {
        for (int i = 0; i < physicsLimbs.Length; i++)
        {
            if (physicsLimbs[i].hj is not { } joint)
                continue;
            (float min, float max) = SUtils.leftLimbsAnglesLimits[i];
            HingeLimits limits = (joint.Limits ?? default) with { Min = min, Max = max };
            if (Orientation == SOrientation.left)
                PUtils.MirrorHingeJointLimits(ref limits);
            joint.Limits = limits;
        }
    }

    public void SetJointParams(JointsParamsState state)
    {
        jointParamsState = state;
        ApplyJointParams();
    }

    /// <summary>Weakens all joints for a moment. The harder the impact, the weaker they get.</summary>
    internal void WeakenJoints(float impact)
    {
        if (impact > MinImpactFraction * limpImpact)
            _jointStrength = Math.Min(_jointStrength, Math.Max(0, 1 - impact / limpImpact));
    }

    /// <summary>Sets the pose the joints pull towards. While the player rotates the figure, its arms and legs trail behind. After a hard hit, the figure collapses for a while.</summary>
    public void SetJointsSpringAngles(StickPose pose)
    {
        int turnDirection = MathF.Abs(torque) > MinTorque ? MathF.Sign(torque) : 0;
        float collapseFraction = Math.Min(CollapsePerStrengthLoss * (1 - _jointStrength), 1);
        for (int i = 0; i < physicsLimbs.Length; i++)
        {
            float angle = pose.Angles[i] - turnDirection * physicsLimbs[i].turnLag;
            SetLimbJointAngle(physicsLimbs[i], angle + collapseFraction * Geometry.NormalizeAngle(SUtils.ToInt(Orientation) * collapsedPose[i] - angle));
        }
    }

    /// <summary>Sets the angle the limb's joint pulls towards, clamped to the joint's limits.</summary>
    public void SetLimbJointAngle(SPhysicsLimb limb, float angle)
    {
        if (limb.hj is not { Spring: { } spring, Limits: { } limits } joint)
            return;
        float middle = (limits.Min + limits.Max) / 2;
        joint.Spring = spring with { Target = Math.Clamp(middle + Geometry.NormalizeAngle(angle - middle), limits.Min, limits.Max) };
    }

    /// <summary>Recreates the joint between each limb and its parent.</summary>
    public void ResetHingeJoints()
    {
        foreach (SPhysicsLimb limb in physicsLimbs)
        {
            if (limb.hj is not { OtherBody: { } other } joint)
                continue;
            joint.OtherBody = null;
            joint.OtherBody = other;
        }
    }

    /// <summary>Moves resized limbs back to their joints, and lifts or lowers the figure to the ground.</summary>
    internal void ReattachLimbs(float groundHeight)
    {
        foreach (SPhysicsLimb limb in physicsLimbs)
            if (limb.hj is { OtherBody: { } parent } joint)
                limb.t.Position = parent.Object.ToWorld(joint.OtherAnchor);
        var lift = new Vector2(0, groundHeight - GetBounds().Low.Y);
        foreach (SPhysicsLimb limb in physicsLimbs)
            limb.t.Position += lift;
    }

    /// <summary>Turns all limbs except the torso to the angles of their counterparts in the skeleton, plus `tilt`. A `spring` of 0 releases the limbs.</summary>
    public void SetConfigrableJointsToAnimation(float spring, float damper, float? maxForce, float tilt = 0)
    {
        SPtoAConvert[] conversions = Controller.activeAnimation.pToAConvertions;
        for (int i = 0; i < physicsLimbs.Length; i++)
        {
            SPhysicsLimb limb = physicsLimbs[i];
            if (!IsHeldUpright(limb))
                SetDrive(limb.Configurable, limb, limb.animationLimb.t.Angle + conversions[i].fromToRotation + tilt, spring, damper, maxForce);
        }
    }

    /// <summary>Holds the torso at an angle: 0 is upright, and positive values lean to the right. A `spring` of 0 releases the torso.</summary>
    public void SetStabilizationLimbsJoints(float angle, float spring, float damper, float? maxForce)
    {
        _torsoAngle = angle;
        foreach (StabilizationLimb stabilizationLimb in NewStabilizationLimbs)
            SetDrive(stabilizationLimb.Joint, stabilizationLimb.Limb, -angle, spring, damper, maxForce);
    }

    bool IsHeldUpright(SPhysicsLimb limb)
    {
        foreach (StabilizationLimb stabilizationLimb in NewStabilizationLimbs)
            if (stabilizationLimb.Limb == limb)
                return true;
        return false;
    }

    void RecoverJointStrength()
    {
        if (_jointStrength == 1)
            return;
        _jointStrength = Math.Min(1, _jointStrength + Clock.Step / limpRecoveryTime);
        ApplyJointParams();
    }

    void ApplyJointParams()
    {
        string? name = Enum.GetName(jointParamsState);
        foreach (JointParamsPreset preset in paramsPresets)
            if (preset.presetName == name)
                ApplyPreset(preset);
    }

    void ApplyPreset(JointParamsPreset preset)
    {
        for (int i = 0; i < preset.jointParams.Count; i++)
        {
            SPhysicsLimb limb = physicsLimbs[i];
            float strength = IsArmHolding(limb) ? HoldingArmStrength : Math.Max(_jointStrength, limb.minJointStrength);
            if (limb.hj is { } joint)
                joint.Spring = (joint.Spring ?? default) with { Stiffness = strength * strength * limb.jointStrength * preset.jointParams[i].spring, Damper = strength * limb.jointStrength * preset.jointParams[i].damp };
        }
    }

    static void SetDrive(AngleDrive drive, SPhysicsLimb limb, float target, float spring, float damper, float? maxForce)
    {
        drive.Target = target;
        drive.Stiffness = spring;
        drive.Damper = damper;
        drive.MaxTorque = maxForce ?? MaxDriveTorquePerKg * limb.rb.Mass;
    }
}
