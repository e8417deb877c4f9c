namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>What holds the limbs together and in their pose.</summary>
public partial class SPController
{
    const float WalkSpring = 1000;
    const float MinJolt = 0.1f;

    /// <summary>The share of its strength that an arm has while its hand holds on: the weight below stretches it.</summary>
    const float HoldingArmStrength = 0.2f;

    /// <summary>Whoever has lost a half of his strength no longer strives for his pose at all.</summary>
    const float FoldRate = 2;

    /// <summary>Newton metres for each kilogram of a limb, where no other limit is given: enough to get up, too little to be flung about.</summary>
    const float DriveStrength = 10;

    /// <summary>The share of their strength that the joints have.</summary>
    float _jointStrength = 1;

    /// <summary>Speed times impulse of a hit that takes all strength from the joints, and the seconds until they have it again.</summary>
    public float limpingHit, limpTime;

    /// <summary>The pose into which such a hit folds a figure that faces right, limb by limb.</summary>
    public float[] heap;

    /// <summary>One for each level of JointsParamsState.</summary>
    public List<JointParamsPreset> paramsPresets;

    /// <summary>Held upright by their own drives while the figure walks; the others follow the skeleton.</summary>
    public StabilizationLimb[] NewStabilizationLimbs;

    /// <summary>The level last asked for.</summary>
    public JointsParamsState jointParamsState { get; private set; }

    /// <summary>Each joint turns as far as it does in a body that faces the way the figure does.</summary>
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

    /// <summary>The harder a limb is hit, the more all joints give way for a moment.</summary>
    internal void WeakenJoints(float impact)
    {
        if (impact > MinJolt * limpingHit)
            _jointStrength = Math.Min(_jointStrength, Math.Max(0, 1 - impact / limpingHit));
    }

    /// <summary>What the springs of all joints pull towards. While the figure turns itself, its arms and legs trail behind; after a hard hit it takes its pose again as it regains its strength.</summary>
    public void SetJointsSpringAngles(StickPose pose)
    {
        int turn = MathF.Abs(torque) > MinTorque ? MathF.Sign(torque) : 0;
        float folded = Math.Min(FoldRate * (1 - _jointStrength), 1);
        for (int i = 0; i < physicsLimbs.Length; i++)
        {
            float angle = pose.Angles[i] - turn * physicsLimbs[i].turnLag;
            SetLimbJointAngle(physicsLimbs[i], angle + folded * Geometry.NormalizeAngle(SUtils.ToInt(Orientation) * heap[i] - angle));
        }
    }

    /// <summary>An angle that the joint can't reach is brought to the nearer of its limits.</summary>
    public void SetLimbJointAngle(SPhysicsLimb limb, float angle)
    {
        if (limb.hj is not { Spring: { } spring, Limits: { } limits } joint)
            return;
        float middle = (limits.Min + limits.Max) / 2;
        joint.Spring = spring with { Target = Math.Clamp(middle + Geometry.NormalizeAngle(angle - middle), limits.Min, limits.Max) };
    }

    /// <summary>Joins every limb anew to the one that it hangs on.</summary>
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

    /// <summary>Limbs that have grown or shrunk hang together again, with nothing below the ground.</summary>
    internal void ReattachLimbs(float groundHeight)
    {
        foreach (SPhysicsLimb limb in physicsLimbs)
            if (limb.hj is { OtherBody: { } parent } joint)
                limb.t.Position = parent.Object.ToWorld(joint.OtherAnchor);
        var lift = new Vector2(0, groundHeight - GetBounds().Low.Y);
        foreach (SPhysicsLimb limb in physicsLimbs)
            limb.t.Position += lift;
    }

    /// <summary>Turns the limbs as they lie on the skeleton, each by itself. A spring of 0 lets them go.</summary>
    public void SetConfigrableJointsToAnimation(float spring, float damper, float? maxForce)
    {
        SPtoAConvert[] convertions = Controller.activeAnimation.pToAConvertions;
        for (int i = 0; i < physicsLimbs.Length; i++)
        {
            SPhysicsLimb limb = physicsLimbs[i];
            if (!IsHeldUpright(limb))
                Drive(limb.Configurable, limb, limb.animationLimb.t.Angle + convertions[i].fromToRotation, spring, damper, maxForce);
        }
    }

    /// <summary>Leans the trunk towards +x by the angle. A spring of 0 lets it go.</summary>
    public void SetStabilizationLimbsJoints(float angle, float spring, float damper, float? maxForce)
    {
        foreach (StabilizationLimb each in NewStabilizationLimbs)
            Drive(each.Joint, each.Limb, -angle, spring, damper, maxForce);
    }

    bool IsHeldUpright(SPhysicsLimb limb)
    {
        foreach (StabilizationLimb each in NewStabilizationLimbs)
            if (each.Limb == limb)
                return true;
        return false;
    }

    void RecoverJointStrength()
    {
        if (_jointStrength == 1)
            return;
        _jointStrength = Math.Min(1, _jointStrength + Clock.Step / limpTime);
        ApplyJointParams();
    }

    void ApplyJointParams()
    {
        string? name = Enum.GetName(jointParamsState);
        foreach (JointParamsPreset preset in paramsPresets)
            if (preset.presetName == name)
                Apply(preset);
    }

    void Apply(JointParamsPreset preset)
    {
        for (int i = 0; i < preset.jointParams.Count; i++)
        {
            SPhysicsLimb limb = physicsLimbs[i];
            float strength = Holds(limb) ? HoldingArmStrength : Math.Max(_jointStrength, limb.leastFirmness);
            if (limb.hj is { } joint)
                joint.Spring = (joint.Spring ?? default) with { Stiffness = strength * strength * limb.jointStrength * preset.jointParams[i].spring, Damper = strength * limb.jointStrength * preset.jointParams[i].damp };
        }
    }

    static void Drive(AngleDrive drive, SPhysicsLimb limb, float target, float spring, float damper, float? maxForce)
    {
        drive.Target = target;
        drive.Stiffness = spring;
        drive.Damper = damper;
        drive.MaxTorque = maxForce ?? DriveStrength * limb.rb.Mass;
    }
}
