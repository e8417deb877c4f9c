namespace Mirevale.LevelObjects.Breaking;

/// <summary>A cage that releases the objects inside when its bars break. The rest of the cage stays in place.</summary>
public class BreakableCage : Component
{
    public List<SceneObject> ObjectsToRelease = [];   // inactive until released
    public SceneObject? Bars;   // hidden once the cage is open

    [SceneCall]
    public void Break()
    {
        Bars?.Active = false;
        foreach (SceneObject releasedObject in ObjectsToRelease)
        {
            releasedObject.Active = true;
            releasedObject.SetParent(null);
        }
        ObjectsToRelease.Clear();
    }
}
