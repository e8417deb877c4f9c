namespace Engine;

/// <summary>Searches. The order is always the same: parent before child, siblings by index, components as added.</summary>
public sealed partial class SceneObject
{
    public T? Get<T>() where T : class
    {
        foreach (Component c in _components)
            if (c is T found)
                return found;
        return null;
    }

    /// <summary>The list is cleared first, here and below.</summary>
    public void GetAll<T>(List<T> list) where T : class
    {
        list.Clear();
        Collect(list);
    }

    /// <summary>Its own counts, too.</summary>
    public T? Above<T>() where T : class
    {
        for (SceneObject? o = this; o is not null; o = o.Parent)
            if (o.Get<T>() is { } found)
                return found;
        return null;
    }

    public T? Below<T>(bool inactive = false) where T : class
    {
        if (!inactive && !ActiveInScene)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (SceneObject child in _children)
            if (child.Below<T>(inactive) is { } found)
                return found;
        return null;
    }

    public void AllBelow<T>(List<T> list, bool inactive = false) where T : class
    {
        list.Clear();
        CollectBelow(list, inactive);
    }

    /// <summary>In a new list: whoever looks in every frame brings his own.</summary>
    public List<T> AllBelow<T>(bool inactive = false) where T : class
    {
        List<T> found = [];
        AllBelow(found, inactive);
        return found;
    }

    /// <summary>By names, as in "arm/hand".</summary>
    public SceneObject? Child(string path)
    {
        SceneObject? at = this;
        foreach (Range name in path.AsSpan().Split('/'))
            at = at?.ChildNamed(path.AsSpan(name));
        return at;
    }

    internal void CollectBelow<T>(List<T> list, bool inactive) where T : class
    {
        if (!inactive && !ActiveInScene)
            return;
        Collect(list);
        foreach (SceneObject child in _children)
            child.CollectBelow(list, inactive);
    }

    internal SceneObject? Named(string name)
    {
        if (Name == name)
            return this;
        foreach (SceneObject child in _children)
            if (child.Named(name) is { } found)
                return found;
        return null;
    }

    SceneObject? ChildNamed(ReadOnlySpan<char> name)
    {
        foreach (SceneObject child in _children)
            if (name.SequenceEqual(child.Name))
                return child;
        return null;
    }

    void Collect<T>(List<T> list) where T : class
    {
        foreach (Component c in _components)
            if (c is T found)
                list.Add(found);
    }
}
