namespace Engine;

/// <summary>Hears of colliders that overlap where one of the two is a trigger. The rules are those of contacts.</summary>
public interface ITriggerListener
{
    void TriggerEntered(Collider own, Collider other) { }

    /// <summary>Every step, also in sleep.</summary>
    void TriggerStays(Collider own, Collider other) { }

    /// <summary>Also when the other was destroyed, switched off or put elsewhere.</summary>
    void TriggerExited(Collider own, Collider other) { }
}
