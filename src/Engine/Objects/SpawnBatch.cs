namespace Engine;

/// <summary>
/// Trees coming to life together: all can be found, then all are created, then all are enabled, each time from the leaves up.
/// Who is added to them meanwhile is born with them.
/// </summary>
sealed class SpawnBatch
{
    List<Component>? _created = [];

    /// <summary>From here on its components may be enabled.</summary>
    public bool IsDone => _created is null;

    public static void Spawn(Scene scene, params ReadOnlySpan<SceneObject> roots)
    {
        var batch = new SpawnBatch();
        batch.Add(scene, roots);
        List<Component> created = batch._created!;
        batch._created = null;
        foreach (Component c in created)
            c.CallEnabledHooks();
    }

    public void Add(Scene scene, params ReadOnlySpan<SceneObject> roots)
    {
        foreach (SceneObject root in roots)
            root.EnterScene(scene, this);
        foreach (Component c in Walk.LeavesFirst(roots))
            c.UpdateActive();
        foreach (Component c in Walk.LeavesFirst(roots))
            Add(c);
    }

    public void Add(Component c)
    {
        if (c.IsDestroyed || c.IsCreated)
            return;
        _created?.Add(c);
        c.Create();
    }
}
