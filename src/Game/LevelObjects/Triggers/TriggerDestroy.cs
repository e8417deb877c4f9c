using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Triggers;

/// <summary>Removes enemies and objects that enter this zone, but not the player or allies.</summary>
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
