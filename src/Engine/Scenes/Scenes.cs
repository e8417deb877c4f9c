namespace Engine;

/// <summary>The loaded scenes. "Empty" is always loaded, and receives new objects while no other scene is active.</summary>
public static class Scenes
{
    const double MaxLoadTimePerFrame = 0.008;   // seconds

    static readonly List<Scene> LoadedScenes = [];

    static Scenes() => Begin();

    /// <summary>In the order they were loaded.</summary>
    public static IReadOnlyList<Scene> Loaded => LoadedScenes;

    /// <summary>Holds objects that outlive all other scenes.</summary>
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

    /// <summary>Builds a few objects per frame, then spawns all of them together. Returns null if there is no such scene.</summary>
    public static async Task<Scene?> Load(string name)
    {
        if (LevelFile.Build(name) is not { } steps)
            return null;
        var roots = new List<SceneObject>();
        double until = 0;
        foreach (SceneObject? root in steps)
        {
            if (Clock.PreciseNow >= until)
            {
                await After.Frame;
                until = Clock.PreciseNow + MaxLoadTimePerFrame;
            }
            if (root is not null)
                roots.Add(root);
        }
        return Add(name, roots);
    }

    /// <summary>Completes once the final hooks of the scene's objects have run.</summary>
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

    /// <summary>Clears the list first.</summary>
    public static void All<T>(List<T> list, bool includeInactive = false) where T : class
    {
        list.Clear();
        foreach (Scene scene in LoadedScenes)
            scene.Collect(list, includeInactive);
        Persistent.Collect(list, includeInactive);
    }

    /// <summary>Returns a new list. To search every frame, pass your own.</summary>
    public static List<T> All<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        All(found, includeInactive);
        return found;
    }

    /// <summary>Includes inactive objects.</summary>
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

    /// <summary>Forgets all scenes of the previous game.</summary>
    internal static void Begin()
    {
        SceneObject.ResetIds();
        ActiveChanged = null;
        LoadedScenes.Clear();
        LoadedScenes.Add(new("Empty"));
        Active = LoadedScenes[0];
        Persistent = new("Kept");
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
