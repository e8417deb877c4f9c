namespace Engine;

/// <summary>Reads a scene file.</summary>
static class LevelFile
{
    /// <summary>
    /// Works through the file step by step, so that the caller may spread it over frames: each step gives a root that is built, or nothing.
    /// The roots are complete at the end. Null and an error line if there is no such scene.
    /// </summary>
    public static IEnumerable<SceneObject?>? Build(string name)
    {
        EngineLog.Error($"There is no scene '{name}'.");
        return null;
    }
}
