using Korvo.Stats;
using Mirevale.Equipment.Weapons.Enemies;
using Mirevale.Gameplay.Statistics;
using Mirevale.Gameplay.View;
using Mirevale.Stick.Behaviour;
using Mirevale.Stick.Core;
using Mirevale.Stick.Core.Damage;
using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.Gameplay.Roles;

/// <summary>Makes a figure an enemy.</summary>
public class SEnemy : Component
{
    /// <summary>As a share of the player's.</summary>
    const float UsualHealth = 0.6f;

    /// <summary>An enemy that dies more metres away than this is out of the player's sight.</summary>
    const float FarDeath = 20;

    static readonly DamageBehaviourSettings Toughness = new()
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

    /// <summary>The level isn't won before it is dead.</summary>
    public bool IsKillToWin = true;
    public SController controller;
    public PInitSettings startSettings;
    public EnemyWeaponController weapons;

    /// <summary>In place of the usual toughness.</summary>
    public SO_DamageBehaviourSettings? dbsSO;
    public SceneEvent OnDeathEvent = new();

    /// <summary>It looks for the player, or fights.</summary>
    public bool IsAlert => controller.stickStateController?.State.Value is StickState.Alert or StickState.Attacking;

    public void ConfigureEnemy()
    {
        EngineLog.Info($"ConfigureEnemy: {Object.Name}");
        controller.OnDieEvent += OnDeath;
        controller.wounds.OnCrushedByPlayer += SPlayer.ShowCrash;
        controller.OnHealthChangedEvent += (before, after) => EventManager.instance.TriggerEvent(new EnemyHealthChangedEvent(this, before, after));
        EnemyControllerInitialize(startSettings);
        weapons.Initialize(this);
        weapons.EquipWeapon();
    }

    public void EnemyControllerInitialize(PInitSettings settings)
    {
        controller.dbs = dbsSO?.Settings ?? Toughness;
        if (GameSystem.inst.Exists())
            controller.SetMaxHealth(controller.maxHealth * GameSystem.inst.CurrentLevelInfo.modificators.enemyStickmanHealthMod * UsualHealth * controller.HealthMultiplier);
        controller.InitializeWithSettings(settings);
        controller.ikController.ApplyOrientation(settings.orientation);
        foreach (SPhysicsLimb limb in controller.physicsController.physicsLimbs)
        {
            limb.t.Layer = SUtils.EnemyLayer;
            limb.rb.Mass = SUtils.physicsLimbsInfo[limb.limbName].defaultLimbMass * controller.massModifier * limb.t.Scale.X * limb.t.Scale.Y;
        }
    }

    void OnDeath()
    {
        EventManager.instance.TriggerEvent(new EnemyDeathEvent(this));
        StatManager.Instance.AddStat(new BasicStat(EStat.EnemyKill, 1));
        OnDeathEvent.Invoke();
        SceneObject hip = controller.GetLimb("spine0").GetTransform();
        if (CameraFollow.hasInstanceSafe && CameraFollow.EnemyAndDamageTempFollowEnabled && SPlayer.instance.Exists() && IsFarFrom(hip, SPlayer.instance))
            Visit(hip, CameraFollow.inst!);
    }

    static bool IsFarFrom(SceneObject hip, SPlayer player) =>
        Vector2.Distance(hip.Position, player.controller.GetLimb("spine0").GetTransform().Position) > FarDeath;

    /// <summary>The player sees what he did, and is back a second later.</summary>
    static void Visit(SceneObject hip, CameraFollow camera) => camera.TempFollow(new()
    {
        target = hip,
        targetCamSize = 1.2f * camera.targetCamSize,
        inTransitionTime = 0.3f,
        followTime = 0.5f,
        outTransitionTime = 0.3f,
        useTimeDelta = false,
    });
}
