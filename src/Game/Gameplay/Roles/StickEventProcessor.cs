using Mirevale.Stick.Behaviour;
using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.Gameplay.Roles;

/// <summary>Perceives what happens to others and to the figure itself, gives it a name and stirs emotions by it.</summary>
public class StickEventProcessor : Component
{
    /// <summary>Scratches don't count.</summary>
    const float LeastDamage = 0.1f;

    readonly Dictionary<string, double> _stickEventProcessTimes = [];
    StickStateController _stateController;
    bool _hasInit;

    /// <summary>Without them nothing is perceived.</summary>
    public SO_EventMappings? EventMappings;

    /// <summary>In metres from the head.</summary>
    public float ViewDistance = 15;

    /// <summary>In real seconds.</summary>
    public float MinSameEventDelay = 1;

    /// <summary>Given the name, when the emotions have changed.</summary>
    public event Action<string>? OnEvent;

    public void Init(StickStateController stateController)
    {
        _stateController = stateController;
        if (EventMappings == null)
            return;
        this.Listen<EnemyHealthChangedEvent>(OnEnemyHealthChanged);
        this.Listen<PlayerHealthChangedEvent>(OnPlayerHealthChanged);
        this.Listen<EnemyDeathEvent>(OnEnemyDeath);
        this.Listen<OnPlayerDeathEvent>(OnPlayerDeath);
        _hasInit = true;
    }

    /// <summary>The same event counts once in a while.</summary>
    public void ProcessEvent(string eventName)
    {
        if (!_hasInit || _stateController.State.Value == StickState.Dead || IsThrottled(eventName))
            return;
        _stickEventProcessTimes[eventName] = Clock.RealNow;
        foreach (EventMapping mapping in EventMappings!.Mappings)
            if (mapping.EventName == eventName)
                foreach ((EmotionType type, float amount) in mapping.EmotionChanges)
                    _stateController.AffectEmotion(type, amount);
        OnEvent?.Invoke(eventName);
    }

    public bool CheckInView(SceneObject t) => Vector2.Distance(_stateController.headT.Position, t.Position) <= ViewDistance;

    void OnEnemyHealthChanged(EnemyHealthChangedEvent e)
    {
        if (e.Before - e.After < LeastDamage)
            return;
        if (e.Enemy != _stateController.SEnemy)
            See("EnemyDamaged", e.Enemy.controller);
        else if (_stateController.SController.health > 0)
            ProcessEvent("SelfDamaged");
    }

    void OnPlayerHealthChanged(PlayerHealthChangedEvent e)
    {
        if (e.Before - e.After >= LeastDamage)
            See("PlayerDamaged", SPlayer.instance.controller);
    }

    void OnEnemyDeath(EnemyDeathEvent e)
    {
        if (e.enemy != _stateController.SEnemy)
            See("EnemyDeath", e.enemy.controller);
    }

    void OnPlayerDeath(OnPlayerDeathEvent e) => See("PlayerDeath", e.player.controller);

    void See(string eventName, SController figure)
    {
        if (!IsThrottled(eventName) && CheckInView(figure.GetCurrentRootT()))
            ProcessEvent(eventName);
    }

    bool IsThrottled(string eventName) => _stickEventProcessTimes.TryGetValue(eventName, out double last) && Clock.RealNow - last < MinSameEventDelay;
}
