using Mirevale.Stick.Animation;

namespace Mirevale.Stick.Core.Limbs;

/// <summary>Lays one body of a figure on the pose of another.</summary>
public static partial class SUtils
{
    /// <summary>All limbs of the ragdoll move freely afterwards, with the speed they had or without any.</summary>
    public static void AlignPhysicsToAnimation(SPController _physicsController, SAController _animationController, SPtoAConvert[] convertionInfo, bool resetVelocity)
    {
        for (int i = 0; i < limbsCount; i++)
        {
            SPhysicsLimb limb = _physicsController.physicsLimbs[i];
            SceneObject bone = _animationController.animationLimbs[i].t;
            limb.t.Position = bone.ToWorld(convertionInfo[i].relativePosition);
            limb.t.Angle = bone.Angle + convertionInfo[i].fromToRotation;
            Vector2 velocity = limb.rb.Velocity;
            limb.rb.Kinematic = false;
            limb.rb.Velocity = velocity;
        }
        if (resetVelocity)
            ClearVelocities(_physicsController);
    }

    public static void ClearVelocities(SPController physController)
    {
        foreach (SPhysicsLimb limb in physController.physicsLimbs)
        {
            limb.rb.Velocity = default;
            limb.rb.Spin = 0;
        }
    }

    public static void AlignAnimatoinToAnimation(SAController _animationControllerFrom, SAController _animationControllerTo)
    {
        CopyPosition(_animationControllerTo.animationObjectTransform, _animationControllerFrom.animationObjectTransform);
        for (int i = 0; i < limbsCount; i++)
            CopyPosition(_animationControllerTo.animationLimbs[i].t, _animationControllerFrom.animationLimbs[i].t);
    }

    /// <summary>The named limbs stay as they are on the skeleton.</summary>
    public static void AlignAnimationToPhysics(SPController _physicsController, SAController _animationController, SPtoAConvert[] convertionInfo, string[]? limbsExceptions = null)
    {
        _animationController.Object.Position = GetBonePosition(_physicsController.physicsLimbs[0], convertionInfo[0]);
        for (int i = 0; i < limbsCount; i++)
        {
            if (limbsExceptions?.Contains(limbsNames[i]) == true)
                continue;
            SPhysicsLimb limb = _physicsController.physicsLimbs[i];
            SceneObject bone = _animationController.animationLimbs[i].t;
            bone.Position = GetBonePosition(limb, convertionInfo[i]);
            bone.Angle = limb.t.Angle - convertionInfo[i].fromToRotation;
        }
    }

    static Vector2 GetBonePosition(SPhysicsLimb limb, SPtoAConvert convertion) =>
        limb.t.Position + Geometry.Rotate(convertion.relativePosition, convertion.fromToRotation + limb.t.Angle);

    static void CopyPosition(SceneObject o, SceneObject source) => (o.Position, o.Angle) = (source.Position, source.Angle);
}
