using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Triggers;

/// <summary>A zone that calls its event when something of a kind comes in.</summary>
public class TriggerEvent : Component, ITriggerListener
{
    public TriggerSource triggerSource;
    public SceneEvent OnEnterEvent = new();

    /// <summary>Then the zone is switched off.</summary>
    public bool once;

    bool _triggered;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (Matches(other))
            DoTrigger();
    }

    [SceneCall]
    public void DoTrigger()
    {
        if (once && _triggered)
            return;
        _triggered = true;
        if (once)
            Object.Active = false;
        OnEnterEvent.Invoke();
    }

    bool Matches(Collider other) => triggerSource switch
    {
        TriggerSource.Player => other.GetInParents<SController>() is { IsPlayer: true },
        TriggerSource.Enemy => other.GetInParents<SEnemy>() != null,
        TriggerSource.Rigidbody => other.Body != null,
        _ => false,
    };
}
