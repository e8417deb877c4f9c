namespace Engine;

/// <summary>A component that checks its level file for mistakes, such as missing objects.</summary>
public interface ISceneValidatable
{
    /// <summary>Returns the errors, given the name of the scene and all its roots, which haven't been spawned.</summary>
    IEnumerable<string> ValidateIn(string name, IReadOnlyList<SceneObject> scene);
}
