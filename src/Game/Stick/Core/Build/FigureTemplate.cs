using Mirevale.Stick.Animation;
using Mirevale.Stick.Animation.Blend;
using Mirevale.Stick.Damage;
using Mirevale.Stick.Outfits;

namespace Mirevale.Stick.Core.Build;

/// <summary>The template for all figures: the player, enemies, allies and previews.</summary>
static class FigureTemplate
{
    [Template("Prefabs/Stick/Figure")]
    internal static SceneObject BuildFigure()
    {
        SAController skeleton = SkeletonBuilder.Build();
        SPController ragdoll = RagdollBuilder.Build(skeleton);
        SkeletonBuilder.AddClips(skeleton);
        LimbSprites.AddTo(skeleton);
        LimbSprites.AddTo(ragdoll);
        StatusEffectParticles.AddTo(ragdoll);

        var activeAnimation = new SActiveAnimation { anim = skeleton, phys = ragdoll };
        activeAnimation.pToAConvertions = activeAnimation.GenerateSPtoAConvertions();
        var equipmentHolder = new EquipmentPlayerHolder { animationController = skeleton, physicsController = ragdoll };
        WorldHealthbar healthbar = UiKit.Healthbar(ragdoll.physicsLimbs[1].t, new(0, 1.35f));
        var controller = new SController
        {
            animationController = skeleton,
            physicsController = ragdoll,
            activeAnimation = activeAnimation,
            ikController = skeleton.ikController,
            equipmentHolder = equipmentHolder,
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
        skeleton.animationObjectTransform.Add(new ContactShadow { GetBounds = skeleton.GetBounds, IsShown = () => skeleton.IsVisible });
        ragdoll.GetRootT().Add(new ContactShadow { GetBounds = ragdoll.GetBounds, IsShown = () => ragdoll.IsVisible });
        return new("Figure")
        {
            controller, controller.life, controller.damageReceiver, controller.statusEffects, controller.mutations, controller.movement, controller.aim, controller.cheerController, controller.sounds, new SleepController(), new FallDeathDetector(),
            activeAnimation, controller.lerpController, equipmentHolder, skeleton.Object, ragdoll.Object, healthbar.Object,
        };
    }

    /// <summary>Builds a skeleton without a figure, for blending from one pose to another, e.g. while a figure gets up.</summary>
    [Template("Prefabs/Stick/Skeleton")]
    static SceneObject BuildSkeleton() => SkeletonBuilder.Build().Object;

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
