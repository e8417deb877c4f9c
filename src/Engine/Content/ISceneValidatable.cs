namespace Engine;

/// <summary>A component that checks its level file for mistakes, such as missing objects.</summary>
public interface ISceneValidatable
{
    /// <summary>Returns the errors. `scene` contains all root objects, which haven't been spawned.</summary>
    IEnumerable<string> ValidateIn(string name, IReadOnlyList<SceneObject> scene);
}
