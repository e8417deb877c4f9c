using Mirevale.Stick.Animation;
using Mirevale.Stick.Animation.Blend;
using Mirevale.Stick.Clothes;
using Mirevale.Stick.Damage;

namespace Mirevale.Stick.Core.Build;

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
        AilmentParts.AddTo(ragdoll);

        var poses = new SActiveAnimation { anim = skeleton, phys = ragdoll };
        poses.pToAConvertions = poses.GenerateSPtoAConvertions();
        var clothes = new EquipmentPlayerHolder { animationController = skeleton, physicsController = ragdoll };
        WorldHealthbar healthbar = Make.Healthbar(ragdoll.physicsLimbs[1].t, new(0, 1.35f));
        var controller = new SController
        {
            animationController = skeleton,
            physicsController = ragdoll,
            activeAnimation = poses,
            ikController = skeleton.ikController,
            equipmentHolder = clothes,
            physicsControllerSettings = new() { useActiveAnimation = true },
            life = new() { healthbar = healthbar },
            wounds = new(),
            ailments = new(),
            mutations = new(),
            moves = new(),
            aim = new() { Enabled = false },
            joy = new(),
            voice = Voice(),
        };
        skeleton.animationCallbacks.controller = controller;
        controller.lerpController = new SALerp
        {
            target = controller,
            stickmanAnimationSkeletonTemplate = Assets.Get<Template>("Prefabs/Stick/Skeleton")!,
            defaultLerpSettings = FigureInfo.Current.GetUp,
        };
        return new("Figure")
        {
            controller, controller.life, controller.wounds, controller.ailments, controller.mutations, controller.moves, controller.aim, controller.joy, controller.voice, new Rest(), new Plunge(),
            poses, controller.lerpController, clothes, skeleton.Object, ragdoll.Object, healthbar.Object,
        };
    }

    /// <summary>Led from one pose to another while a figure gets up.</summary>
    [Template("Prefabs/Stick/Skeleton")]
    static SceneObject Skeleton() => SkeletonParts.Build().Object;

    static Voice Voice() => new()
    {
        boneCrackAudioInfo = Sound("BoneCrack"),
        screamAudioInfo = Sound("Scream"),
        screamFireAudioInfo = Sound("ScreamFire"),
        deathAudioInfo = Sound("Death"),
        grabAudioInfo = Sound("Grab"),
        bulletHitAudioInfo = Sound("BulletHit"),
        footstepAudioInfo = Sound("Footstep"),
        ladderAudioInfo = Sound("Ladder"),
        efforAudioInfo = Sound("Effort"),
        hahaAudioInfo = Sound("Haha"),
    };

    static AudioInfoSO Sound(string name) => Assets.Get<AudioInfoSO>($"Audio/Stick/{name}")!;
}
