using Mirevale.Stick.Animation;
using Mirevale.Stick.Animation.Blend;
using Mirevale.Stick.Outfits;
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
        LimbSprites.AddTo(skeleton);
        LimbSprites.AddTo(ragdoll);
        StatusEffectParts.AddTo(ragdoll);

        var poses = new SActiveAnimation { anim = skeleton, phys = ragdoll };
        poses.pToAConvertions = poses.GenerateSPtoAConvertions();
        var clothes = new EquipmentPlayerHolder { animationController = skeleton, physicsController = ragdoll };
        WorldHealthbar healthbar = UiKit.Healthbar(ragdoll.physicsLimbs[1].t, new(0, 1.35f));
        var controller = new SController
        {
            animationController = skeleton,
            physicsController = ragdoll,
            activeAnimation = poses,
            ikController = skeleton.ikController,
            equipmentHolder = clothes,
            physicsControllerSettings = new() { useActiveAnimation = true },
            life = new() { healthbar = healthbar },
            damageReceiver = new(),
            statusEffects = new(),
            mutations = new(),
            movement = new(),
            aim = new() { Enabled = false },
            cheerController = new(),
            sounds = CreateSounds(),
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
            controller, controller.life, controller.damageReceiver, controller.statusEffects, controller.mutations, controller.movement, controller.aim, controller.cheerController, controller.sounds, new SleepController(), new FallDeathDetector(),
            poses, controller.lerpController, clothes, skeleton.Object, ragdoll.Object, healthbar.Object,
        };
    }

    /// <summary>Led from one pose to another while a figure gets up.</summary>
    [Template("Prefabs/Stick/Skeleton")]
    static SceneObject Skeleton() => SkeletonParts.Build().Object;

    static FigureSounds CreateSounds() => new()
    {
        boneCrackAudioInfo = GetSound("BoneCrack"),
        screamAudioInfo = GetSound("Scream"),
        screamFireAudioInfo = GetSound("ScreamFire"),
        deathAudioInfo = GetSound("Death"),
        grabAudioInfo = GetSound("Grab"),
        bulletHitAudioInfo = GetSound("BulletHit"),
        footstepAudioInfo = GetSound("Footstep"),
        ladderAudioInfo = GetSound("Ladder"),
        efforAudioInfo = GetSound("Effort"),
        hahaAudioInfo = GetSound("Haha"),
    };

    static AudioInfoSO GetSound(string name) => Assets.Get<AudioInfoSO>($"Audio/Stick/{name}")!;
}
