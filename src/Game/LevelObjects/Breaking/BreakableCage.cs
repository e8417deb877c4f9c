namespace Mirevale.LevelObjects.Breaking;

/// <summary>A cage that releases the objects inside when its bars break. The rest of it stays in place.</summary>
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
