namespace Mirevale.LevelObjects.Breaking;

/// <summary>Releases the objects inside when its bars break. The rest of the cage remains.</summary>
public class BreakableCage : Component
{
    public List<SceneObject> ObjectsToRelease = [];   // inactive until released
    public SceneObject? Bars;   // hidden once the cage is open

    [SceneCall]
    public void Break()
    {
        Bars?.Active = false;
        foreach (SceneObject prisoner in ObjectsToRelease)
        {
            prisoner.Active = true;
            prisoner.SetParent(null);
        }
        ObjectsToRelease.Clear();
    }
}
