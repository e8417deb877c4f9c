using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Triggers;

/// <summary>Invokes an event when a certain kind of object enters this zone.</summary>
public class TriggerEvent : Component, ITriggerListener
{
    public TriggerSource triggerSource;
    public SceneEvent OnEnterEvent = new();
    public bool once;   // disables the zone after its first use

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
