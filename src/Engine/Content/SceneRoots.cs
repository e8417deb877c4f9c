namespace Engine;

public static class SceneRoots
{
    /// <summary>Finds all components of a type in a scene that hasn't been spawned, including inactive ones.</summary>
    public static List<T> Find<T>(this IReadOnlyList<SceneObject> scene) where T : class
    {
        List<T> found = [], below = [];
        foreach (SceneObject root in scene)
        {
            root.GetAllInChildren(below, includeInactive: true);
            found.AddRange(below);
        }
        return found;
    }
}
