using Mirevale.Stick.Animation.Blend;

namespace Mirevale.Stick.Animation;

static class SkeletonBuilder
{
    /// <summary>Builds a skeleton without sprites or clips. The thighs are children of the root, not of the hip.</summary>
    public static SAController Build()
    {
        var skeleton = new SAController { anim = new Animator(), animationCallbacks = new SAnimationCallbacks(), ikController = new SAIKController() };
        var root = new SceneObject("Animation") { skeleton, skeleton.anim, skeleton.animationCallbacks, skeleton.ikController };
        skeleton.animationObjectTransform = root;
        skeleton.animationLimbs = Array.ConvertAll(SUtils.limbsNames, BuildLimb);
        foreach (SAnimationLimb limb in skeleton.animationLimbs)
            AttachToParent(limb, skeleton);
        AddIK(skeleton);
        return skeleton;
    }

    public static void AddClips(SAController skeleton)
    {
        skeleton.anim.Motions = Assets.Get<MotionSet>("Stick/Clips/Figure");
        skeleton.animationCallbacks.pose = skeleton.Object.Add(new ClipPose { skeleton = skeleton });
    }

    static SAnimationLimb BuildLimb(string name)
    {
        LimbSettings settings = FigureInfo.Current[name];
        var limb = new SAnimationLimb { limbName = name, zeroAngle = settings.RagdollAngle - settings.SkeletonAngle + SUtils.limbsAngleOffsets[SUtils.GetLimb(name)] };
        limb.t = new SceneObject(name, settings.Joint, settings.SkeletonAngle, layer: "stickman") { limb };
        return limb;
    }

    static void AttachToParent(SAnimationLimb limb, SAController skeleton)
    {
        bool isRoot = SUtils.noRootLimbs.Contains(limb.limbName);
        SceneObject parent = isRoot ? skeleton.Object : skeleton.animationLimbs[SUtils.GetLimb(SUtils.LimbsConnectionParent[limb.limbName])].t;
        limb.t.SetParent(parent);
    }

    /// <summary>Adds IK for arms and legs. Knees bend backwards, elbows forwards.</summary>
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
            Vector2 boneEnd = new(FigureInfo.Current[lower.limbName].Bone.Length(), 0);
            var tip = new SceneObject("tip", boneEnd);
            lower.t.Add(tip);
            var solver = new LimbSolver { Upper = GetBone(limb + "1"), Lower = lower.t, Tip = tip, Enabled = false };
            (isLeg ? skeleton.Object : ik.armsIKRoot).Add(new SceneObject(limb + "IK") { solver });
            return new() { ikUnitName = limb + "IK", ikSolver = solver, connectedAnimationLimb = lower, defaultLocalPosition = boneEnd, rightOrientationFlip = isLeg };
        }
    }
}
