using Mirevale.Stick.Core;
using Mirevale.Stick.Core.Damage;
using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.Gameplay.Roles;

/// <summary>Makes a figure an enemy.</summary>
public class SEnemy : Component
{
    /// <summary>Next to that of the player.</summary>
    const float UsualHealth = 0.6f;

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

    /// <summary>In place of the usual toughness.</summary>
    public SO_DamageBehaviourSettings? dbsSO;

    public void ConfigureEnemy()
    {
        EngineLog.Info($"ConfigureEnemy: {Object.Name}");
        controller.OnDieEvent += () => EventManager.instance.TriggerEvent(new EnemyDeathEvent(this));
        controller.OnHealthChangedEvent += (before, after) => EventManager.instance.TriggerEvent(new EnemyHealthChangedEvent(this, before, after));
        EnemyControllerInitialize(startSettings);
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
            limb.rb.Mass = SUtils.physicsLimbsInfo[limb.limbName].defaultLimbMass * controller.massModifier;
        }
    }
}
