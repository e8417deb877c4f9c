using Mirevale.Stick.Animation.Blend;

namespace Mirevale.Stick.Animation;

/// <summary>Builds skeletons.</summary>
static class SkeletonParts
{
    /// <summary>Without pictures. The thighs hang on the skeleton itself, beside the spine, not below it.</summary>
    public static SAController Build()
    {
        var skeleton = new SAController { anim = new Animator(), animationCallbacks = new SAnimationCallbacks(), ikController = new SAIKController() };
        var top = new SceneObject("Animation") { skeleton, skeleton.anim, skeleton.animationCallbacks, skeleton.ikController };
        skeleton.animationObjectTransform = top;
        skeleton.animationLimbs = Array.ConvertAll(SUtils.limbsNames, BuildLimb);
        foreach (SAnimationLimb limb in skeleton.animationLimbs)
            AttachToParent(limb, skeleton);
        AddIK(skeleton);
        return skeleton;
    }

    /// <summary>Lets it play all that a figure can do.</summary>
    public static void AddClips(SAController skeleton)
    {
        skeleton.anim.Motions = Assets.Get<MotionSet>("Stick/Clips/Figure");
        skeleton.animationCallbacks.pose = skeleton.Object.Add(new ClipPose { skeleton = skeleton });
    }

    static SAnimationLimb BuildLimb(string name)
    {
        LimbSettings build = FigureInfo.Current[name];
        var limb = new SAnimationLimb { limbName = name, zeroAngle = build.RagdollAngle - build.SkeletonAngle + SUtils.limbsAngleOffsets[SUtils.GetLimb(name)] };
        limb.t = new SceneObject(name, build.Joint, build.SkeletonAngle, layer: "stickman") { limb };
        return limb;
    }

    static void AttachToParent(SAnimationLimb limb, SAController skeleton)
    {
        bool isRoot = SUtils.noRootLimbs.Contains(limb.limbName);
        SceneObject parent = isRoot ? skeleton.Object : skeleton.animationLimbs[SUtils.GetLimb(SUtils.LimbsConnectionParent[limb.limbName])].t;
        limb.t.SetParent(parent);
    }

    /// <summary>Knees bend backwards, elbows forwards.</summary>
    static void AddIK(SAController skeleton)
    {
        SAIKController ik = skeleton.ikController;
        SceneObject shoulder = GetBone("rarm1"), chest = GetBone("spine2");
        ik.animationController = skeleton;
        ik.armsIKRoot = new SceneObject("shoulder", shoulder.LocalPosition, -chest.Angle);
        chest.Add(ik.armsIKRoot);
        ik.ikUnits = [CreateUnit("rarm", false), CreateUnit("larm", false), CreateUnit("rleg", true), CreateUnit("lleg", true)];

        SceneObject GetBone(string name) => skeleton.animationLimbs[SUtils.GetLimb(name)].t;

        SAIKUnit CreateUnit(string limb, bool isLeg)
        {
            SAnimationLimb lower = skeleton.animationLimbs[SUtils.GetLimb(limb + "2")];
            Vector2 end = new(FigureInfo.Current[lower.limbName].Bone.Length(), 0);
            var tip = new SceneObject("tip", end);
            lower.t.Add(tip);
            var solver = new LimbSolver { Upper = GetBone(limb + "1"), Lower = lower.t, Tip = tip, Enabled = false };
            (isLeg ? skeleton.Object : ik.armsIKRoot).Add(new SceneObject(limb + "IK") { solver });
            return new() { ikUnitName = limb + "IK", ikSolver = solver, connectedAnimationLimb = lower, defaultLocalPosition = end, rightOrientationFlip = isLeg };
        }
    }
}
