namespace Engine;

/// <summary>A component that finds mistakes in the level file it stands in: what the level lacks, or has too much of.</summary>
public interface ISceneValidatable
{
    /// <summary>Given the scene's name and all of its roots, none of which lives.</summary>
    IEnumerable<string> ValidateIn(string name, IReadOnlyList<SceneObject> scene);
}
