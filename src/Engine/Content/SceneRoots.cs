namespace Engine;

public static class SceneRoots
{
    /// <summary>All of a kind in a scene that doesn't live, also what is switched off.</summary>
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
