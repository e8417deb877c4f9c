namespace Mirevale.LevelObjects.Goals;

/// <summary>A zone that sets off an objective when the player comes in: the one on its own object or the nearest above, else the first of the level.</summary>
public class TriggerObjective : Component, ITriggerListener
{
    public void TriggerEntered(Collider own, Collider other)
    {
        if (other.GetInParents<SController>() is { IsPlayer: true })
            (GetInParents<ObjectiveTrigger>() ?? Scenes.First<ObjectiveTrigger>())?.Activate();
    }
}
