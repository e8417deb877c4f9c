using Mirevale.LevelObjects.Goals;

namespace Mirevale.LevelObjects.Chunks;

/// <summary>Comes too late to be counted among a level's flags: it sets off what the level waits for when the player passes below it.</summary>
public class GoalArch : Component, ITriggerListener
{
    public void TriggerEntered(Collider own, Collider other)
    {
        if (other.GetInParents<SController>() is { IsPlayer: true })
            Scenes.First<ObjectiveTrigger>()?.Activate();
    }
}
