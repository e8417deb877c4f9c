using Mirevale.Stick.Animation.Blend;
using Mirevale.Stick.Core;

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
            Hang(limb, skeleton);
        skeleton.ikController.animationController = skeleton;
        skeleton.ikController.armsIKRoot = skeleton.animationLimbs[SUtils.GetLimb("rarm1")].t;
        return skeleton;
    }

    static SAnimationLimb BuildLimb(string name)
    {
        LimbBuild build = FigureInfo.Current[name];
        var limb = new SAnimationLimb { limbName = name };
        limb.t = new SceneObject(name, build.Joint, build.SkeletonAngle, layer: "stickman") { limb };
        return limb;
    }

    static void Hang(SAnimationLimb limb, SAController skeleton)
    {
        bool isFree = SUtils.noRootLimbs.Contains(limb.limbName);
        SceneObject parent = isFree ? skeleton.Object : skeleton.animationLimbs[SUtils.GetLimb(SUtils.LimbsConnectionParent[limb.limbName])].t;
        limb.t.SetParent(parent);
    }
}
