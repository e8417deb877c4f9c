using Mirevale.Core.Modes;

namespace Mirevale.Stick.Animation;

/// <summary>Carries poses from a figure's skeleton to its ragdoll.</summary>
public class SActiveAnimation : Component
{
    readonly StickPose _pose = new();

    public SAController anim;
    public SPController phys;

    /// <summary>In the order of SUtils.limbsNames.</summary>
    public SPtoAConvert[] pToAConvertions;

    /// <summary>Puts the ragdoll, at rest, where the skeleton is.</summary>
    public void InitializeWithPose(PInitSettings s)
    {
        SUtils.AlignPhysicsToAnimation(phys, anim, pToAConvertions, resetVelocity: true);
        StepAnimation();
    }

    /// <summary>The ragdoll strives for the skeleton's pose.</summary>
    public void StepAnimation()
    {
        CapturePose(_pose);
        phys.SetJointsSpringAngles(_pose);
    }

    /// <summary>Measured on the skeleton, whichever way it faces.</summary>
    public StickPose GetCurrentPose()
    {
        var pose = new StickPose();
        CapturePose(pose);
        return pose;
    }

    /// <summary>For a figure that faces left the pose is mirrored. In a level the ragdoll takes it too.</summary>
    public void SetPose(StickPose pose)
    {
        float side = SUtils.ToInt(anim.Orientation);
        for (int i = 0; i < SUtils.limbsCount; i++)
            anim.animationLimbs[i].t.LocalAngle = anim.GetZeroAngle(i) + side * pose.Angles[i];
        if (Game.Inst.Exists() && Game.gameMode?.gameModeType == GameModeType.Game)
            SUtils.AlignPhysicsToAnimation(phys, anim, pToAConvertions, resetVelocity: true);
    }

    public void LoadPose(bool isLeft, SO_StickPose pose)
    {
        GetInParents<SController>()!.SetOrientation(isLeft ? SOrientation.left : SOrientation.right);
        SetPose(pose.Pose);
    }

    /// <summary>An empty record for a limb that doesn't exist.</summary>
    public SPtoAConvert GetConversion(string limb) => Array.Find(pToAConvertions, convertion => convertion.limbName == limb);

    /// <summary>Turns directions of a limb from one body into the other.</summary>
    public Matrix3x2 ConvertionFromTo(string limb, StickModel from, StickModel to)
    {
        float angle = from == to ? 0 : GetConversion(limb).fromToRotation;
        return Matrix3x2.CreateRotation(float.DegreesToRadians(to == StickModel.Physics ? -angle : angle));
    }

    /// <summary>Compares the two bodies as they stand.</summary>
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
