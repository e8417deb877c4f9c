namespace Engine;

/// <summary>What is loaded. "Empty" always is, and takes what is made while there is no other scene.</summary>
public static class Scenes
{
    /// <summary>How long a frame may work on a scene that loads.</summary>
    const double MaxLoadTimePerFrame = 0.008;

    static readonly List<Scene> LoadedScenes = [];

    static Scenes() => Begin();

    /// <summary>In the order in which they were loaded.</summary>
    public static IReadOnlyList<Scene> Loaded => LoadedScenes;

    /// <summary>What outlives every scene.</summary>
    public static Scene Persistent { get; private set; } = null!;

    /// <summary>Where objects without a parent go.</summary>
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

    /// <summary>The previous one and the next one, inside the setter.</summary>
    public static event Action<Scene, Scene>? ActiveChanged;

    /// <summary>Builds a few objects each frame, then brings all of them to life at once. Null if there is no such scene.</summary>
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

    /// <summary>Ends after the last hooks of its objects.</summary>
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

    /// <summary>The list is cleared first.</summary>
    public static void All<T>(List<T> list, bool includeInactive = false) where T : class
    {
        list.Clear();
        foreach (Scene scene in LoadedScenes)
            scene.Collect(list, includeInactive);
        Persistent.Collect(list, includeInactive);
    }

    /// <summary>In a new list: whoever looks in every frame brings his own.</summary>
    public static List<T> All<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        All(found, includeInactive);
        return found;
    }

    /// <summary>An object, be it active or not.</summary>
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

    /// <summary>A clean start: what lived before is forgotten.</summary>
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
