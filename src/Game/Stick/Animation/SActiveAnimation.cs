using Mirevale.Core.Modes;

namespace Mirevale.Stick.Animation;

/// <summary>Transfers poses from a figure's skeleton to its ragdoll.</summary>
public class SActiveAnimation : Component
{
    readonly StickPose _pose = new();

    public SAController anim;
    public SPController phys;

    /// <summary>How to convert each limb between the skeleton and the ragdoll, in the order of <see cref="SUtils.limbsNames"/>.</summary>
    public SPtoAConvert[] pToAConvertions;

    /// <summary>Puts the ragdoll in the skeleton's pose and resets its velocity.</summary>
    public void InitializeWithPose(PInitSettings settings)
    {
        SUtils.AlignPhysicsToAnimation(phys, anim, pToAConvertions, resetVelocity: true);
        StepAnimation();
    }

    /// <summary>Makes the ragdoll's joints pull towards the skeleton's pose.</summary>
    public void StepAnimation()
    {
        CapturePose(_pose);
        phys.SetJointsSpringAngles(_pose);
    }

    /// <summary>Returns the skeleton's current joint angles. While the figure faces left, they are mirrored.</summary>
    public StickPose GetCurrentPose()
    {
        var pose = new StickPose();
        CapturePose(pose);
        return pose;
    }

    /// <summary>Applies a pose to the skeleton and, in levels, to the ragdoll. Mirrors the pose if the figure faces left.</summary>
    public void SetPose(StickPose pose)
    {
        float facing = SUtils.ToInt(anim.Orientation);
        for (int i = 0; i < SUtils.limbsCount; i++)
            anim.animationLimbs[i].t.LocalAngle = anim.GetZeroAngle(i) + facing * pose.Angles[i];
        if (Game.Inst.Exists() && Game.gameMode?.gameModeType == GameModeType.Game)
            SUtils.AlignPhysicsToAnimation(phys, anim, pToAConvertions, resetVelocity: true);
    }

    public void LoadPose(bool isLeft, SO_StickPose pose)
    {
        GetInParents<SController>()!.SetOrientation(isLeft ? SOrientation.left : SOrientation.right);
        SetPose(pose.Pose);
    }

    /// <summary>Returns how to convert a limb between the skeleton and the ragdoll. If there is no such limb, returns the default value.</summary>
    public SPtoAConvert GetConversion(string limb) => Array.Find(pToAConvertions, conversion => conversion.limbName == limb);

    /// <summary>Returns the rotation for converting a direction in a limb's local space between the skeleton and the ragdoll.</summary>
    public Matrix3x2 ConvertionFromTo(string limb, StickModel from, StickModel to)
    {
        float angle = from == to ? 0 : GetConversion(limb).fromToRotation;
        return Matrix3x2.CreateRotation(float.DegreesToRadians(to == StickModel.Physics ? -angle : angle));
    }

    /// <summary>Measures the offsets between the skeleton's limbs and the ragdoll's. Both bodies must be in the same pose.</summary>
    public SPtoAConvert[] GenerateSPtoAConvertions() => Array.ConvertAll(phys.physicsLimbs, limb => new SPtoAConvert
    {
        limbName = limb.limbName,
        relativePosition = limb.animationLimb.t.ToLocal(limb.t.Position),
        fromToRotation = Geometry.NormalizeAngle(limb.t.Angle - limb.animationLimb.t.Angle),
    });

    void CapturePose(StickPose pose)
    {
        for (int i = 0; i < SUtils.limbsCount; i++)
            pose.Angles[i] = Geometry.NormalizeAngle(anim.animationLimbs[i].t.LocalAngle - anim.GetZeroAngle(i));
    }
}
