namespace Engine;

/// <summary>
/// Spawns object trees together: first makes all of them searchable, then calls every OnCreated, then every OnEnabled, children before parents. Objects
/// added to them in the meantime join the batch.
/// </summary>
sealed class SpawnBatch
{
    List<Component>? _created = [];

    /// <summary>Whether every OnCreated has run, so OnEnabled may follow.</summary>
    public bool HasSpawned => _created is null;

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
