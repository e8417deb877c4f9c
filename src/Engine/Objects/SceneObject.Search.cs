namespace Engine;

/// <summary>Finds components and descendants, always in the same order: parents before children, siblings by index, components in the order they were added.</summary>
public sealed partial class SceneObject
{
    public T? Get<T>() where T : class
    {
        foreach (Component c in _components)
            if (c is T found)
                return found;
        return null;
    }

    /// <summary>Clears the list and fills it with all components of a type on this object.</summary>
    public void GetAll<T>(List<T> results) where T : class
    {
        results.Clear();
        Collect(results);
    }

    /// <summary>Returns the nearest component of a type on this object or its ancestors.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (SceneObject? o = this; o is not null; o = o.Parent)
            if (o.Get<T>() is { } found)
                return found;
        return null;
    }

    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInScene)
            return null;
        if (Get<T>() is { } component)
            return component;
        foreach (SceneObject child in _children)
            if (child.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    public void GetAllInChildren<T>(List<T> results, bool includeInactive = false) where T : class
    {
        results.Clear();
        CollectInChildren(results, includeInactive);
    }

    /// <summary>
    /// Returns all components of a type on this object and its descendants, in a new list. To search every frame, pass your own list instead.
    /// </summary>
    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        GetAllInChildren(found, includeInactive);
        return found;
    }

    /// <summary>Finds a descendant by its path, e.g. "arm/hand".</summary>
    public SceneObject? FindChild(string path)
    {
        SceneObject? current = this;
        foreach (Range name in path.AsSpan().Split('/'))
            current = current?.FindDirectChild(path.AsSpan(name));
        return current;
    }

    internal void CollectInChildren<T>(List<T> results, bool includeInactive) where T : class
    {
        if (!includeInactive && !ActiveInScene)
            return;
        Collect(results);
        foreach (SceneObject child in _children)
            child.CollectInChildren(results, includeInactive);
    }

    internal SceneObject? FindByName(string name)
    {
        if (Name == name)
            return this;
        foreach (SceneObject child in _children)
            if (child.FindByName(name) is { } found)
                return found;
        return null;
    }

    SceneObject? FindDirectChild(ReadOnlySpan<char> name)
    {
        foreach (SceneObject child in _children)
            if (name.SequenceEqual(child.Name))
                return child;
        return null;
    }

    void Collect<T>(List<T> results) where T : class
    {
        foreach (Component c in _components)
            if (c is T found)
                results.Add(found);
    }
}
