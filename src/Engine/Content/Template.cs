namespace Engine;

/// <summary>A plan for objects: each instance is built anew by its C# method.</summary>
public sealed class Template(string path, Func<SceneObject> build)
{
    SceneObject? _sample;

    public string Path => path;

    /// <summary>One built tree that never enters a scene: to read authored values, not to be changed.</summary>
    public SceneObject Sample => _sample ??= Build();

    /// <summary>Lives when this returns: every OnCreated has run.</summary>
    public SceneObject Create(SceneObject? parent = null)
    {
        SceneObject o = Build();
        return parent is null ? Scenes.Active.Add(o) : parent.Add(o);
    }

    public T Create<T>(SceneObject? parent = null) where T : class =>
        Create(parent).GetInChildren<T>(includeInactive: true) ?? throw new InvalidOperationException($"{Path} has no {typeof(T).Name}.");

    /// <summary>A new tree that doesn't live yet: to be placed first, or to be built into another.</summary>
    public SceneObject Build()
    {
        SceneObject o = build();
        o.Template = this;
        return o;
    }

    /// <summary>Its values may come from data assets that are read anew.</summary>
    internal void ForgetSample() => _sample = null;
}
