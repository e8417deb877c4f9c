namespace Mirevale.LevelObjects.Breaking;

/// <summary>Sets free what it holds. The cage itself stays.</summary>
public class BreakableCage : Component
{
    /// <summary>Switched off until then.</summary>
    public List<SceneObject> ObjectsToRelease = [];

    /// <summary>What is gone when it is open.</summary>
    public SceneObject? Bars;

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
