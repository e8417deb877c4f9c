namespace Engine;

/// <summary>A component that finds mistakes in the level file it stands in: what the level lacks, or has too much of.</summary>
public interface ISceneChecked
{
    /// <summary>Given the roots of the whole scene, none of which lives.</summary>
    IEnumerable<string> MistakesIn(IReadOnlyList<SceneObject> scene);
}
