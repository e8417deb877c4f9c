namespace Engine;

/// <summary>Reports overlapping colliders if at least one of the two is a trigger. The same rules apply as for <see cref="IContactListener"/>.</summary>
public interface ITriggerListener
{
    void TriggerEntered(Collider own, Collider other) { }

    /// <summary>Called every step, even while the bodies are asleep.</summary>
    void TriggerStays(Collider own, Collider other) { }

    /// <summary>Also called if the other collider was destroyed, deactivated or moved away.</summary>
    void TriggerExited(Collider own, Collider other) { }
}
