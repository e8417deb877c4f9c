namespace Engine;

public static class SceneRootsExtensions
{
    /// <summary>Finds all components of a type in a scene that hasn't been spawned, including inactive ones.</summary>
    public static List<T> Find<T>(this IReadOnlyList<SceneObject> scene) where T : class
    {
        List<T> found = [], components = [];
        foreach (SceneObject root in scene)
        {
            root.GetAllInChildren(components, includeInactive: true);
            found.AddRange(components);
        }
        return found;
    }
}
