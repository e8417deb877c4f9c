namespace Engine;

/// <summary>What is loaded. "Empty" always is, and takes what is made while there is no other scene.</summary>
public static class Scenes
{
    /// <summary>How long a frame may work on a scene that loads.</summary>
    const double LoadSeconds = 0.008;

    static readonly List<Scene> Open = [];

    static Scenes() => Begin();

    /// <summary>In the order in which they were loaded.</summary>
    public static IReadOnlyList<Scene> Loaded => Open;

    /// <summary>What outlives every scene.</summary>
    public static Scene Kept { get; private set; } = null!;

    /// <summary>Where objects without a parent go.</summary>
    public static Scene Active
    {
        get;
        set
        {
            if (!Open.Contains(value))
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
            if (Clock.Exact >= until)
            {
                await After.Frame;
                until = Clock.Exact + LoadSeconds;
            }
            if (root is not null)
                roots.Add(root);
        }
        return Add(name, roots);
    }

    /// <summary>Ends after the last hooks of its objects.</summary>
    public static async Task Unload(string name)
    {
        if (Open.Find(s => s.Name == name) is not { } scene || scene == Open[0])
            return;
        if (scene == Active)
            Active = Open[0];
        Open.Remove(scene);
        DestroyRoots(scene);
        await After.LastHooks;
    }

    public static T? First<T>(bool inactive = false) where T : class
    {
        foreach (Scene scene in Open)
            if (scene.First<T>(inactive) is { } found)
                return found;
        return Kept.First<T>(inactive);
    }

    /// <summary>The list is cleared first.</summary>
    public static void All<T>(List<T> list, bool inactive = false) where T : class
    {
        list.Clear();
        foreach (Scene scene in Open)
            scene.Collect(list, inactive);
        Kept.Collect(list, inactive);
    }

    /// <summary>In a new list: whoever looks in every frame brings his own.</summary>
    public static List<T> All<T>(bool inactive = false) where T : class
    {
        List<T> found = [];
        All(found, inactive);
        return found;
    }

    /// <summary>An object, be it active or not.</summary>
    public static SceneObject? Named(string name)
    {
        foreach (Scene scene in Open)
            if (scene.Named(name) is { } found)
                return found;
        return Kept.Named(name);
    }

    internal static Scene Add(string name, List<SceneObject> roots)
    {
        var scene = new Scene(name);
        Open.Add(scene);
        scene.AddAll(roots);
        return scene;
    }

    /// <summary>A clean start: what lived before is forgotten.</summary>
    internal static void Begin()
    {
        SceneObject.CountAnew();
        ActiveChanged = null;
        Open.Clear();
        Open.Add(new("Empty"));
        Active = Open[0];
        Kept = new("Kept");
    }

    internal static void DestroyAll()
    {
        foreach (Scene scene in Open)
            DestroyRoots(scene);
        DestroyRoots(Kept);
    }

    static void DestroyRoots(Scene scene)
    {
        foreach (SceneObject root in scene.Roots)
            root.Destroy();
    }
}
