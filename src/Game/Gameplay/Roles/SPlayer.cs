using Korvo.Audio;
using Korvo.Stats;
using Mirevale.Economy.Products;
using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Gadgets;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Gameplay.Stages;
using Mirevale.Hud;
using Mirevale.Hud.Tutorial;
using Mirevale.Progression.Statistics;
using Mirevale.Stick.Damage;

namespace Mirevale.Gameplay.Roles;

/// <summary>Turns a figure into the player character.</summary>
public class SPlayer : Component
{
    /// <summary>The player's figure in the current level.</summary>
    public static SPlayer instance
    {
        get;
        set
        {
            field = value;
            SController.PlayerFigure = value?.controller;
        }
    } = null!;

    const float MinAirTime = 0.7f;   // seconds in the air before an impact sounds like a landing
    const float WinnerCamSize = 5;   // half the view height, in metres
    const float MinTakeOffSpeed = 3;   // m/s; anything slower is just a drop, without dust or camera shake
    const float TakeOffDustAmount = 1.2f;
    const float HipHeight = 0.98f;   // metres above the ground while standing

    static readonly DamageBehaviourSettings DefaultDamageSettings = new()
    {
        collisionMultiplier = 0.0065f,
        shotMultiplier = 1,
        explosionMultiplier = 1,
        skeletonMinDamage = 15,
        skeletonMaxDamage = 30,
        minCollisionDamageThreshold = 3,
        maxCollisionDamage = 15,
    };

    public SController controller;
    public SStageHandler stageHandler;
    public SpecialEquipmentHolder gadgets;
    public SWeaponController weapons;
    public PInitSettings initSettings;

    public AudioInfoSO impactAudioInfo;
    public AudioInfoSO landAudioInfo;

    double _lastContactTime;   // game time

    /// <summary>Returns the player if the collider is the figure's hip, or null otherwise. Trigger zones use the hip to detect the player.</summary>
    public static SPlayer? FromHip(Collider collider) => collider.Get<SPhysicsLimb>() is { limbName: "spine0" } hip ? hip.GetInParents<SPlayer>() : null;

    public void InitializePlayer()
    {
        controller.dbs = DefaultDamageSettings;
        if (GameSystem.inst.Exists())
            controller.SetMaxHealth(controller.maxHealth * GameSystem.inst.CurrentLevelInfo.modificators.PlayerMaxHealthMultiplier);
        controller.InitializeWithSettings(initSettings);
        controller.OnDieEvent += OnDeath;
        controller.OnLimbCollisionEvent += OnLimbCollision;
        controller.OnLimbDamageEvent += OnLimbGetDamage;
        controller.statusEffects.OnDamaged += CountDamage;
        controller.damageReceiver.OnDamaged += ReddenScreen;
        controller.damageReceiver.OnHapticFeedback += EffectsManager.Vibrate;
        controller.movement.OnActiveBodyChanged += FollowWithCamera;
        controller.movement.OnTakeOff += ShowTakeOff;
        controller.physicsController.IsGrabbed.OnChanged += OnGrab;
        controller.OnHealthChangedEvent += static (before, after) => EventManager.instance.TriggerEvent(new PlayerHealthChangedEvent(before, after));
        gadgets.Init();
        UpdatePreview();
    }

    /// <summary>Updates the figure's outfit, gadget and weapon to match the player's loadout in this level.</summary>
    public void UpdatePreview()
    {
        controller.UpdatePreview();
        bool isInLevel = GameSystem.inst.Exists();
        gadgets.DrawGadget(isInLevel ? GameSystem.inst.GetPlayerGadget() : null);
        ProductVariantType variant = default;
        weapons.carriedWeapon.SetPreviewWeapon(isInLevel ? GameSystem.inst.GetPlayerWeapon(out variant) : null, variant);
    }

    /// <summary>Freezes the figure until it's back at the checkpoint, and puts its weapon away.</summary>
    public void OnInGameRestart()
    {
        weapons.EndShootMode();
        controller.CurrentVehicle?.ClearStick();
        controller.SetState(SCState.animation);
        controller.animationController.StopClip();
        controller.physicsController.EnableInterpolation(false);
        controller.Ungrab();
        controller.EnableSPhysicsObject(false);
        controller.ShowSAnimationObjectGraphics(false);
        controller.ShowSPhysicsObjectGraphics(true);
    }

    /// <summary>Makes the winner invulnerable, and lets the figure cheer if it can.</summary>
    public void Celebrate()
    {
        controller.life.isInvulnerable = true;
        controller.cheerController.Cheer();
    }

    public void ZoomInOnWinner()
    {
        CameraFollow camera = CameraFollow.inst!;
        camera.StopTempFollow();
        camera.LeaveCameraState();
        camera.TempFollow(new() { targetCamSize = WinnerCamSize, offset = new(0, 1.5f), inTransitionTime = 0.8f, useTimeDelta = false });
    }

    /// <summary>Rotates the figure as the player steers, unless it's on its feet. Then, <see cref="Hud.ControlScreen_Ragdoll"/> makes it walk in that direction instead of falling over.</summary>
    public void ApplyTorque() => controller.ApplyTorque(controller.physicsController.IsWalking ? 0 : controller.torqueInput);

    public void PerformRunJump(RunJumpArgs args) => controller.PerformRunJump(args);

    public void PerformJump(JumpArgs args) => controller.PerformJump(args);

    public void PerformLadderJump(JumpArgs args) => controller.PerformLadderJump(args);

    public void LadderClimbInput(float input) => controller.LadderClimbInput(input);

    /// <summary>Shows a hard crash in slow motion and close-up.</summary>
    internal static void ShowCrash(SPhysicsLimb limb) => EffectsManager.instance.ActionMomentEffect(limb.t, 3);

    protected override void OnFrame()
    {
        if (controller is { IsPlayer: true, State.Value: SCState.physics, condition: SCondition.alive })
            ApplyTorque();
    }

    void OnLimbCollision(LimbCollisionInfo info, float healthBefore)
    {
        (SPhysicsLimb limb, Contact contact, float impact) = info;
        float damage = 2 * DefaultDamageSettings.collisionMultiplier * SUtils.collisionDamageModificators[limb.limbName] * impact;
        if (damage > 0.2f * DefaultDamageSettings.minCollisionDamageThreshold)
            ShowImpact(contact.Points[0]);
        _lastContactTime = Clock.Now;
        CountDamage(damage, healthBefore);
        if (damage > 0.8f * DefaultDamageSettings.skeletonMaxDamage)
            ShowCrash(limb);
    }

    void ShowImpact(ContactPoint point)
    {
        EffectsManager.instance.SummonParticle<DustParticle>(point.Position, Geometry.AngleOf(point.Normal), useDelay: true);
        AudioManager.Instance.Play(Clock.Now - _lastContactTime > MinAirTime ? landAudioInfo : impactAudioInfo, new() { Position = point.Position, IsSpatial = true, CooldownTime = 0.25f });
    }

    void OnLimbGetDamage(SPhysicsLimb limb, DamageArgs args, float healthBefore) => CountDamage(args.GetDamage(), healthBefore);

    /// <summary>Adds damage to the statistics, unless the figure is dead or invulnerable.</summary>
    void CountDamage(float damage, float healthBefore)
    {
        if (healthBefore > 0 && !controller.life.isInvulnerable)
            StatManager.Instance.AddStat(EStat.DamageTake, (int)damage);
    }

    void ReddenScreen(float damage)
    {
        if (damage > 0.03f * controller.maxHealth && controller.IsPlayer && GameplayUI.inst.Exists())
            GameplayUI.inst.AddBloodScreen(Math.Clamp(damage / controller.maxHealth * 10, 0.3f, 1));
    }

    void FollowWithCamera(ISLimbsHolder body)
    {
        if (controller.IsPlayer && CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.TrackSLimbsHolder(body, instantTeleport: false, "spine0");
    }

    /// <summary>Kicks up dust and shakes the camera when the figure pushes off the ground.</summary>
    void ShowTakeOff()
    {
        Vector2 speed = controller.physicsController.GetRootVelocity();
        if (!controller.IsPlayer || speed.Length() < MinTakeOffSpeed)
            return;
        Vector2 ground = controller.GetCurrentRootT().Position - new Vector2(0, HipHeight);   // a physics query here would move the limbs
        EffectsManager.instance.SummonParticle<DustParticle>(ground, speed.X < 0 ? 45 : 135, static dust => dust.SetupParticle(TakeOffDustAmount));
        if (CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.ShakeCameraFromPreset(CameraShakePresetType.Light);
    }

    void OnGrab(bool wasGrabbing, bool isGrabbing)
    {
        if (controller.IsPlayer)
            EventManager.instance.TriggerEvent(new TutorialEvent(isGrabbing ? "PlayerGrab" : "PlayerUngrab"));
    }

    void OnDeath()
    {
        SlowmotionManager.InstanceIfExist?.EndSlowmotion();   // end the current slow motion first, because dying starts its own
        if (CameraFollow.hasInstanceSafe && CameraFollow.inst!.IsLookingAway)
            CameraFollow.inst.StopTempFollowOnly();
        EffectsManager.instance.ActionMomentEffect(controller.GetLimb("spine0").GetTransform(), 4);
        EventManager.instance.TriggerEvent(new OnPlayerDeathEvent(this));
        StatManager.Instance.AddStat(EStat.Death, 1);
        EventManager.instance.TriggerEvent(new TutorialEvent("PlayerDeath"));
    }
}
