using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Triggers;

/// <summary>A zone that removes what comes in: enemies whole, but nothing of the player and his friends.</summary>
public class TriggerDestroy : Component, ITriggerListener
{
    public void TriggerEntered(Collider own, Collider other)
    {
        if (other.GetInParents<SEnemy>() is { } enemy)
            enemy.Remove();
        else if (other.GetInParents<SController>() == null)
            other.Object.Destroy();
    }
}
