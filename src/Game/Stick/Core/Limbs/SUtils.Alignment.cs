using Mirevale.Stick.Animation;

namespace Mirevale.Stick.Core.Limbs;

/// <summary>Copies poses between skeletons and ragdolls.</summary>
public static partial class SUtils
{
    /// <summary>Puts the ragdoll in the skeleton's pose and makes its limbs non-kinematic. They keep their velocity unless `resetVelocity` is true.</summary>
    public static void AlignPhysicsToAnimation(SPController ragdoll, SAController skeleton, SPtoAConvert[] conversions, bool resetVelocity)
    {
        for (int i = 0; i < limbsCount; i++)
        {
            SPhysicsLimb limb = ragdoll.physicsLimbs[i];
            SceneObject bone = skeleton.animationLimbs[i].t;
            limb.t.Position = bone.ToWorld(conversions[i].relativePosition);
            limb.t.Angle = bone.Angle + conversions[i].fromToRotation;
            Vector2 velocity = limb.rb.Velocity;
            limb.rb.Kinematic = false;
            limb.rb.Velocity = velocity;
        }
        if (resetVelocity)
            ClearVelocities(ragdoll);
    }

    public static void ClearVelocities(SPController ragdoll)
    {
        foreach (SPhysicsLimb limb in ragdoll.physicsLimbs)
        {
            limb.rb.Velocity = default;
            limb.rb.Spin = 0;
        }
    }

    public static void AlignAnimatoinToAnimation(SAController source, SAController target)
    {
        CopyPositionAndAngle(target.animationObjectTransform, source.animationObjectTransform);
        for (int i = 0; i < limbsCount; i++)
            CopyPositionAndAngle(target.animationLimbs[i].t, source.animationLimbs[i].t);
    }

    /// <summary>Puts the skeleton in the ragdoll's pose, except for the excluded limbs.</summary>
    public static void AlignAnimationToPhysics(SPController ragdoll, SAController skeleton, SPtoAConvert[] conversions, string[]? excludedLimbs = null)
    {
        skeleton.Object.Position = GetBonePosition(ragdoll.physicsLimbs[0], conversions[0]);
        for (int i = 0; i < limbsCount; i++)
        {
            if (excludedLimbs?.Contains(limbsNames[i]) == true)
                continue;
            SPhysicsLimb limb = ragdoll.physicsLimbs[i];
            SceneObject bone = skeleton.animationLimbs[i].t;
            bone.Position = GetBonePosition(limb, conversions[i]);
            bone.Angle = limb.t.Angle - conversions[i].fromToRotation;
        }
    }

    static Vector2 GetBonePosition(SPhysicsLimb limb, SPtoAConvert conversion) =>
        limb.t.Position + Geometry.Rotate(conversion.relativePosition, conversion.fromToRotation + limb.t.Angle);

    static void CopyPositionAndAngle(SceneObject target, SceneObject source) => (target.Position, target.Angle) = (source.Position, source.Angle);
}
