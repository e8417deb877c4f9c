namespace Engine;

/// <summary>The loaded scenes. "Empty" is always loaded, and receives new objects while no other scene is active.</summary>
public static class Scenes
{
    const double MaxLoadTimePerFrame = 0.008;   // seconds

    static readonly List<Scene> LoadedScenes = [];

    static Scenes() => Begin();

    /// <summary>The loaded scenes, in the order they were loaded.</summary>
    public static IReadOnlyList<Scene> Loaded => LoadedScenes;

    /// <summary>The scene for objects that outlive all others.</summary>
    public static Scene Persistent { get; private set; } = null!;

    /// <summary>The scene that receives new objects without a parent.</summary>
    public static Scene Active
    {
        get;
        set
        {
            if (!LoadedScenes.Contains(value))
                throw new ArgumentException($"The scene '{value}' is not loaded.");
            (Scene previous, field) = (field, value);
            if (previous == value)
                return;
            foreach (Action<Scene, Scene> listener in Delegate.EnumerateInvocationList(ActiveChanged))
                try
                {
                    listener(previous, value);
                }
                catch (Exception e)
                {
                    Guard.Report(nameof(ActiveChanged), e);
                }
        }
    } = null!;

    /// <summary>Raised when <see cref="Active"/> changes, with the previous and the new scene.</summary>
    public static event Action<Scene, Scene>? ActiveChanged;

    /// <summary>Loads a scene: builds a few objects per frame, then spawns all of them together. Returns null if there is no such scene.</summary>
    public static async Task<Scene?> Load(string name)
    {
        if (LevelFile.Build(name) is not { } steps)
            return null;
        var roots = new List<SceneObject>();
        double pauseTime = 0;
        foreach (SceneObject? root in steps)
        {
            if (Clock.PreciseNow >= pauseTime)
            {
                await After.Frame;
                pauseTime = Clock.PreciseNow + MaxLoadTimePerFrame;
            }
            if (root is not null)
                roots.Add(root);
        }
        return Add(name, roots);
    }

    /// <summary>Unloads a scene. Completes once the final hooks of its objects have run.</summary>
    public static async Task Unload(string name)
    {
        if (LoadedScenes.Find(s => s.Name == name) is not { } scene || scene == LoadedScenes[0])
            return;
        if (scene == Active)
            Active = LoadedScenes[0];
        LoadedScenes.Remove(scene);
        DestroyRoots(scene);
        await After.FinalHooks;
    }

    public static T? First<T>(bool includeInactive = false) where T : class
    {
        foreach (Scene scene in LoadedScenes)
            if (scene.First<T>(includeInactive) is { } found)
                return found;
        return Persistent.First<T>(includeInactive);
    }

    /// <summary>Clears the list and fills it with all components of a type in the loaded scenes.</summary>
    public static void All<T>(List<T> results, bool includeInactive = false) where T : class
    {
        results.Clear();
        foreach (Scene scene in LoadedScenes)
            scene.Collect(results, includeInactive);
        Persistent.Collect(results, includeInactive);
    }

    /// <summary>Returns all components of a type in the loaded scenes, in a new list. To search every frame, pass your own list instead.</summary>
    public static List<T> All<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        All(found, includeInactive);
        return found;
    }

    /// <summary>Returns the first object with this name in the loaded scenes, even if it is inactive.</summary>
    public static SceneObject? FindObject(string name)
    {
        foreach (Scene scene in LoadedScenes)
            if (scene.FindObject(name) is { } found)
                return found;
        return Persistent.FindObject(name);
    }

    internal static Scene Add(string name, List<SceneObject> roots)
    {
        var scene = new Scene(name);
        LoadedScenes.Add(scene);
        scene.AddAll(roots);
        return scene;
    }

    /// <summary>Replaces all scenes left over from an earlier run with an empty one.</summary>
    internal static void Begin()
    {
        SceneObject.ResetIds();
        ActiveChanged = null;
        LoadedScenes.Clear();
        LoadedScenes.Add(new("Empty"));
        Active = LoadedScenes[0];
        Persistent = new("Persistent");
    }

    internal static void DestroyAll()
    {
        foreach (Scene scene in LoadedScenes)
            DestroyRoots(scene);
        DestroyRoots(Persistent);
    }

    static void DestroyRoots(Scene scene)
    {
        foreach (SceneObject root in scene.Roots)
            root.Destroy();
    }
}
