using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.Gameplay.Roles;

/// <summary>Tells a figure's AI when the figure gets hurt, and when the player or another enemy is hurt or killed.</summary>
public class CombatEventRelay : Component
{
    const float MinDamage = 0.1f;

    SController _figure;

    StickEventProcessor EventProcessor => _figure.stickStateController!.EventProcessor!;

    protected override void OnCreated()
    {
        _figure = Get<SController>()!;
        this.Listen<EnemyHealthChangedEvent>(OnEnemyHealthChanged);
        this.Listen<PlayerHealthChangedEvent>(OnPlayerHealthChanged);
        this.Listen<EnemyDeathEvent>(OnEnemyDeath);
        this.Listen<OnPlayerDeathEvent>(OnPlayerDeath);
    }

    void OnEnemyHealthChanged(EnemyHealthChangedEvent e)
    {
        if (e.Before - e.After < MinDamage)
            return;
        if (e.Enemy.controller != _figure)
            EventProcessor.ProcessVisibleEvent("EnemyDamaged", e.Enemy.controller);
        else if (_figure.health > 0)
            EventProcessor.ProcessEvent("SelfDamaged");
    }

    void OnPlayerHealthChanged(PlayerHealthChangedEvent e)
    {
        if (e.Before - e.After >= MinDamage)
            EventProcessor.ProcessVisibleEvent("PlayerDamaged", SPlayer.instance.controller);
    }

    void OnEnemyDeath(EnemyDeathEvent e)
    {
        if (e.enemy.controller != _figure)
            EventProcessor.ProcessVisibleEvent("EnemyDeath", e.enemy.controller);
    }

    void OnPlayerDeath(OnPlayerDeathEvent e) => EventProcessor.ProcessVisibleEvent("PlayerDeath", e.player.controller);
}
