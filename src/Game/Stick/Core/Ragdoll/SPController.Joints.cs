namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>What holds the limbs together and in their pose.</summary>
public partial class SPController
{
    const float WalkSpring = 1000;

    /// <summary>Newton metres for each kilogram of a limb, where no other limit is given: enough to get up, too little to be flung about.</summary>
    const float DriveStrength = 10;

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
        string name = state.ToString();
        foreach (JointParamsPreset preset in paramsPresets)
            if (preset.presetName == name)
                Apply(preset);
    }

    /// <summary>What the springs of all joints pull towards.</summary>
    public void SetJointsSpringAngles(StickPose pose)
    {
        for (int i = 0; i < physicsLimbs.Length; i++)
            SetLimbJointAngle(physicsLimbs[i], pose.Angles[i]);
    }

    /// <summary>An angle that the joint can't reach is brought to the nearer of its limits.</summary>
    public void SetLimbJointAngle(SPhysicsLimb limb, float angle)
    {
        if (limb.hj is not { Spring: { } spring, Limits: { } limits } joint)
            return;
        float middle = (limits.Min + limits.Max) / 2;
        joint.Spring = spring with { Target = Math.Clamp(middle + Geometry.Turn(angle - middle), limits.Min, limits.Max) };
    }

    /// <summary>Joins every limb anew to the one that it hangs on.</summary>
    public void ResetHingeJoints()
    {
        foreach (SPhysicsLimb limb in physicsLimbs)
        {
            if (limb.hj is not { Other: { } other } joint)
                continue;
            joint.Other = null;
            joint.Other = other;
        }
    }

    /// <summary>Turns the limbs as they lie on the skeleton, each by itself. A spring of 0 lets them go.</summary>
    public void SetConfigrableJointsToAnimation(float spring, float damper, float? maxForce)
    {
        SPtoAConvert[] convertions = Controller.activeAnimation.pToAConvertions;
        for (int i = 0; i < physicsLimbs.Length; i++)
        {
            SPhysicsLimb limb = physicsLimbs[i];
            if (!Array.Exists(NewStabilizationLimbs, each => each.Limb == limb))
                Drive(limb.Configurable, limb, limb.animationLimb.t.Angle + convertions[i].fromToRotation, spring, damper, maxForce);
        }
    }

    /// <summary>Leans the trunk towards +x by the angle. A spring of 0 lets it go.</summary>
    public void SetStabilizationLimbsJoints(float angle, float spring, float damper, float? maxForce)
    {
        foreach (StabilizationLimb each in NewStabilizationLimbs)
            Drive(each.Joint, each.Limb, -angle, spring, damper, maxForce);
    }

    void Apply(JointParamsPreset preset)
    {
        for (int i = 0; i < preset.jointParams.Count; i++)
            if (physicsLimbs[i].hj is { } joint)
                joint.Spring = (joint.Spring ?? default) with { Stiffness = preset.jointParams[i].spring, Damper = preset.jointParams[i].damp };
    }

    static void Drive(AngleDrive drive, SPhysicsLimb limb, float target, float spring, float damper, float? maxForce)
    {
        drive.Target = target;
        drive.Stiffness = spring;
        drive.Damper = damper;
        drive.MaxTorque = maxForce ?? DriveStrength * limb.rb.Mass;
    }
}
