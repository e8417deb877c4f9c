namespace Engine;

/// <summary>Builds instances of an object with a C# method.</summary>
public sealed class Template(string path, Func<SceneObject> build)
{
    SceneObject? _sample;

    public string Path => path;

    /// <summary>An instance to read values from. It is never added to a scene, and mustn't be changed.</summary>
    public SceneObject Sample => _sample ??= Build();

    /// <summary>Builds and spawns an instance. Every OnCreated has run by the time this returns.</summary>
    public SceneObject Create(SceneObject? parent = null)
    {
        SceneObject o = Build();
        return parent is null ? Scenes.Active.Add(o) : parent.Add(o);
    }

    public T Create<T>(SceneObject? parent = null) where T : class =>
        Create(parent).GetInChildren<T>(includeInactive: true) ?? throw new InvalidOperationException($"{Path} has no {typeof(T).Name}.");

    /// <summary>Builds an instance without adding it to a scene, e.g. to move it first or make it part of another one.</summary>
    public SceneObject Build()
    {
        SceneObject o = build();
        o.Template = this;
        return o;
    }

    /// <summary>Discards the sample, because its values may come from data assets that are about to be read again.</summary>
    internal void ClearSample() => _sample = null;
}
