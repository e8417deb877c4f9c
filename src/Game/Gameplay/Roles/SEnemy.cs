using Korvo.Stats;
using Mirevale.Equipment.Weapons.Enemies;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Tricks;
using Mirevale.Hud.Tricks;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Statistics;
using Mirevale.Stick.Behaviour;
using Mirevale.Stick.Damage;
using Mirevale.Stick.Outfits;

namespace Mirevale.Gameplay.Roles;

/// <summary>Turns a figure into an enemy.</summary>
public class SEnemy : Component
{
    const float BaseHealthMultiplier = 0.6f;   // relative to the player
    const float OutOfSightDistance = 20;   // metres; the camera moves to show enemies who die farther from the player than this
    const float MaxIdleSpeed = 2;   // m/s in real time; above this, the player is too busy for the camera to look away
    const float MinFallSpeed = 2;   // m/s

    /// <summary>The delay after a headshot before another hit to the head counts as one, in seconds (real time).</summary>
    const float HeadshotCooldown = 0.5f;

    static readonly DamageBehaviourSettings DefaultDamageSettings = new()
    {
        playerCollisionMultiplier = 0.15f,
        collisionMultiplier = 0.075f,
        shotMultiplier = 1,
        explosionMultiplier = 1,
        skeletonMinDamage = 10,
        skeletonMaxDamage = 20,
        minCollisionDamageThreshold = 5,
        maxCollisionDamage = 15,
    };

    readonly EngineLogger _log = new("SEnemy");

    /// <summary>Whether the player has to kill this enemy to win.</summary>
    public bool IsKillToWin = true;
    public SController controller;
    public PInitSettings startSettings;
    public EnemyWeaponController weapons;

    /// <summary>Which way the enemy faces initially. Set by level files.</summary>
    public SOrientation Faces { set => startSettings.orientation = value; }

    /// <summary>Overrides the default damage settings.</summary>
    public SO_DamageBehaviourSettings? dbsSO;
    public SceneEvent OnDeathEvent = new();

    /// <summary>Whether damage to this enemy counts towards the player's statistics.</summary>
    public bool addDamageStats = true;

    /// <summary>Clothes to wear instead of the skin.</summary>
    public List<Template> currentPreset = [];

    /// <summary>The clothes for a random outfit. One item is picked from each list.</summary>
    public List<List<Template>> itemsCache = [];

    /// <summary>The hat worn around New Year by every enemy that doesn't already have one.</summary>
    public Sprite newYearHat;
    public Sprite? Hat;

    Headgear? _hat;
    float? _knockoutTime;
    double _lastUprightTime, _lastHeadshotTime = double.NegativeInfinity;

    /// <summary>Whether the enemy is searching for the player or fighting.</summary>
    public bool IsAlert => controller.stickStateController?.State.Value is StickState.Alert or StickState.Attacking;

    public void ConfigureEnemy()
    {
        _log.Info($"ConfigureEnemy: {Object.Name}");
        controller.OnDieEvent += OnDeath;
        controller.OnLimbCollisionEvent += OnLimbCollision;
        controller.OnLimbDamageEvent += OnLimbGetDamage;
        controller.statusEffects.OnDamaged += CountDamage;
        controller.damageReceiver.OnCrushedByPlayer += SPlayer.ShowCrash;
        controller.OnHealthChangedEvent += (before, after) => EventManager.instance.TriggerEvent(new EnemyHealthChangedEvent(this, before, after));
        EnemyControllerInitialize(startSettings);
        weapons.EquipWeapon();
    }

    /// <summary>Removes the enemy from the level. Counts as a kill if the player has to kill this enemy to win.</summary>
    public void Remove()
    {
        if (IsKillToWin && controller.condition == SCondition.alive)
            controller.Die();
        Object.Destroy();
    }

    public void EnemyControllerInitialize(PInitSettings settings)
    {
        controller.dbs = dbsSO?.Settings ?? DefaultDamageSettings;
        if (GameSystem.inst.Exists())
        {
            LevelModificators level = GameSystem.inst.CurrentLevelInfo.modificators;
            controller.SetMaxHealth(controller.maxHealth * level.enemyStickmanHealthMod * BaseHealthMultiplier * controller.HealthMultiplier);
            _knockoutTime = level.EnemyKnockoutTime;
        }
        controller.InitializeWithSettings(settings);
        controller.ikController.ApplyOrientation(settings.orientation);
        PutOnOutfit();
        foreach (SPhysicsLimb limb in controller.physicsController.physicsLimbs)
        {
            limb.t.Layer = SUtils.EnemyLayer;
            limb.rb.Mass = SUtils.physicsLimbsInfo[limb.limbName].defaultLimbMass * controller.massModifier * limb.t.Scale.X * limb.t.Scale.Y;
        }
    }

    protected override void OnFrame()
    {
        if (controller is { isStunned: false, isImmobilized: false, physicsController.HasFallen: false })
            _lastUprightTime = Clock.Now;
        else if (controller.condition == SCondition.alive && Clock.Now > _lastUprightTime + _knockoutTime)
            controller.Die();
    }

    void PutOnOutfit()
    {
        if (itemsCache.Count > 0)
            currentPreset = [.. itemsCache.Select(MRandom.GetRandom)];
        if (currentPreset.Count > 0)
            controller.equipmentHolder.EquipCustomItems(EquipTargetType.physics_model, controller.physicsController, currentPreset);
        if (Game.Config<GameRemoteConfig>().isNewYearTheme)
            Hat ??= newYearHat;
        if (Hat != null)
            _hat = Headgear.PutOn(controller, Hat);
    }

    void OnLimbCollision(LimbCollisionInfo info, float healthBefore)
    {
        if (info.c.OtherBody?.GetInParents<SPlayer>() is not null)
            CountDamage(healthBefore - controller.health, healthBefore);
    }

    void OnLimbGetDamage(SPhysicsLimb limb, DamageArgs args, float healthBefore)
    {
        CountDamage(Math.Min(args.GetDamage(), healthBefore), healthBefore);   // no more than the health that was left
        if (CountsForStats(healthBefore) && args is BulletDamageArgs && limb.limbName == "head" && Clock.RealNow > _lastHeadshotTime + HeadshotCooldown)
            CountHeadshot();
    }

    /// <summary>Returns whether a hit counts towards the statistics. Hits on dead or invulnerable enemies don't.</summary>
    bool CountsForStats(float healthBefore) => addDamageStats && healthBefore > 0 && !controller.life.isInvulnerable;

    void CountDamage(float damage, float healthBefore)
    {
        if (CountsForStats(healthBefore))
            StatManager.Instance.AddStat(EStat.DamageDeal, (int)damage);
    }

    void CountHeadshot()
    {
        _lastHeadshotTime = Clock.RealNow;
        StatManager.Instance.AddStat(new TypedStat<TrickType>(EStat.Trick, TrickType.Headshot, 1));
        TrickPopupUI.Instance.Show(new(TrickType.Headshot));
    }

    void OnDeath()
    {
        bool wasOver = GameSystem.inst is { HasEnded: true };
        EventManager.instance.TriggerEvent(new EnemyDeathEvent(this));
        StatManager.Instance.AddStat(EStat.EnemyKill, 1);
        OnDeathEvent.Invoke();
        weapons.Drop();
        _hat?.FlyOff();
        SceneObject hip = controller.GetLimb("spine0").GetTransform();
        if (!CameraFollow.hasInstanceSafe || !CameraFollow.EnemyAndDamageTempFollowEnabled || !SPlayer.instance.Exists())
            return;
        CameraFollow camera = CameraFollow.inst!;
        bool isFallingInView = controller.physicsController.GetRootVelocity().Y < -MinFallSpeed && camera.cam.View.Contains(hip.Position);
        if (!wasOver && GameSystem.inst is { Result: GameResult.Win } && isFallingInView)
            ShowLastFall(hip, camera);
        else if (IsFarFrom(hip, SPlayer.instance) && !IsBusy(SPlayer.instance))
            ShowDeath(hip, camera);
    }

    /// <summary>Follows the last enemy falling to their death, until the close-up of the winner or the end screen.</summary>
    static void ShowLastFall(SceneObject hip, CameraFollow camera)
    {
        camera.StopTempFollow();
        camera.TempFollow(new() { target = hip, targetCamSize = camera.targetCamSize, inTransitionTime = 0.3f, useTimeDelta = false });
    }

    static bool IsFarFrom(SceneObject hip, SPlayer player) =>
        Vector2.Distance(hip.Position, player.controller.GetLimb("spine0").GetTransform().Position) > OutOfSightDistance;

    /// <summary>Returns whether the player is moving, riding or under attack, so the camera shouldn't look away.</summary>
    static bool IsBusy(SPlayer player) =>
        player.controller.IsMountedOnVehicle || player.controller.physicsController.GetRootVelocity().Length() * Clock.Scale > MaxIdleSpeed
        || LevelController.instance.CurrentStage.Value is { State.Value: StageState.AfterStart } || GameSystem.inst.IsPlayerUnderFire;

    /// <summary>Shows the dead enemy for about a second.</summary>
    static void ShowDeath(SceneObject hip, CameraFollow camera) => camera.TempFollow(new()
    {
        target = hip,
        targetCamSize = 1.2f * camera.targetCamSize,
        inTransitionTime = 0.3f,
        followTime = 0.5f,
        outTransitionTime = 0.3f,
        useTimeDelta = false,
    });
}
