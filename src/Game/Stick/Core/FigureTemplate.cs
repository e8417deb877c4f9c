using Mirevale.Stick.Animation;
using Mirevale.Stick.Core.Ragdoll;
using Mirevale.Stick.Skins;

namespace Mirevale.Stick.Core;

/// <summary>The figure that players, enemies, allies and previews share. Each of its parts is built in the folder that it belongs to.</summary>
static class FigureTemplate
{
    [Template("Prefabs/Stick/Figure")]
    internal static SceneObject Figure()
    {
        SAController skeleton = SkeletonParts.Build();
        SPController ragdoll = RagdollParts.Build(skeleton);
        SkeletonParts.AddClips(skeleton);
        LimbPictures.AddTo(skeleton);
        LimbPictures.AddTo(ragdoll);

        var poses = new SActiveAnimation { anim = skeleton, phys = ragdoll };
        poses.pToAConvertions = poses.GenerateSPtoAConvertions();
        var controller = new SController
        {
            animationController = skeleton,
            physicsController = ragdoll,
            activeAnimation = poses,
            ikController = skeleton.ikController,
            physicsControllerSettings = new() { useActiveAnimation = true },
        };
        skeleton.animationCallbacks.controller = controller;
        return new("Figure") { controller, poses, skeleton.Object, ragdoll.Object };
    }

    /// <summary>Led from one pose to another while a figure gets up.</summary>
    [Template("Prefabs/Stick/Skeleton")]
    static SceneObject Skeleton() => SkeletonParts.Build().Object;
}
