namespace Mirevale.LevelObjects.Goals;

/// <summary>Completes an objective when the player enters this object's zone. Uses the objective on this object or its nearest parent, or else the first one in the level.</summary>
public class TriggerObjective : Component, ITriggerListener
{
    public void TriggerEntered(Collider own, Collider other)
    {
        if (other.GetInParents<SController>() is { IsPlayer: true })
            (GetInParents<ObjectiveTrigger>() ?? Scenes.First<ObjectiveTrigger>())?.Activate();
    }
}
