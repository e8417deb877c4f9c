using System.Collections.Concurrent;

namespace Engine;

/// <summary>The classes that a data file may name: only what derives from DataAsset, wherever marked methods are looked for too.</summary>
static class DataClasses
{
    static readonly ConcurrentDictionary<string, Type> Known = [];

    public static Type? Named(string name)
    {
        if (Known.TryGetValue(name, out Type? type)) return type;
        type = Marked.Classes(name).SingleOrDefault(t => t.IsSubclassOf(typeof(DataAsset)) && !t.IsAbstract);
        return type is null ? null : Known[name] = type;
    }
}
