using Mirevale.LevelObjects.Goals;

namespace Mirevale.LevelObjects.Chunks;

/// <summary>Completes the level when the player passes it, even in the air. It isn't a flag because levels only count flags that exist from the start.</summary>
public class GoalArch : Component, ITriggerListener
{
    public void TriggerEntered(Collider own, Collider other)
    {
        if (other.GetInParents<SController>() is { IsPlayer: true })
            Scenes.First<ObjectiveTrigger>()?.Activate();
    }
}
