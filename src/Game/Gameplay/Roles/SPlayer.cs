using Mirevale.Hud.Tutorial;
using Mirevale.Stick.Core;
using Mirevale.Stick.Core.Damage;
using Mirevale.Ui.Effects;

namespace Mirevale.Gameplay.Roles;

/// <summary>Makes a figure the player's.</summary>
public partial class SPlayer : Component
{
    /// <summary>The player of the running level.</summary>
    public static SPlayer instance;

    static readonly DamageBehaviourSettings Toughness = new()
    {
        collisionMultiplier = 0.01f,
        shotMultiplier = 1,
        explosionMultiplier = 1,
        skeletonMinDamage = 15,
        skeletonMaxDamage = 30,
        minCollisionDamageThreshold = 3,
        maxCollisionDamage = 15,
    };

    public SController controller;
    public PInitSettings initSettings;

    public void InitializePlayer()
    {
        controller.dbs = Toughness;
        controller.InitializeWithSettings(initSettings);
        controller.OnDieEvent += OnDeath;
        controller.OnHealthChangedEvent += static (before, after) => EventManager.instance.TriggerEvent(new PlayerHealthChangedEvent(before, after));
        controller.UpdatePreview();
    }

    /// <summary>As the player turns it now.</summary>
    public void ApplyTorque() => controller.ApplyTorque(controller.torqueInput);

    void OnDeath()
    {
        EffectsManager.instance.ActionMomentEffect(controller.GetLimb("spine0").GetTransform(), 4);
        EventManager.instance.TriggerEvent(new OnPlayerDeathEvent(this));
        EventManager.instance.TriggerEvent(new TutorialEvent("PlayerDeath"));
    }
}
