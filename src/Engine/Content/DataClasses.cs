using System.Collections.Concurrent;

namespace Engine;

/// <summary>The classes that a data file may name: only what derives from DataAsset, wherever marked methods are looked for too.</summary>
static class DataClasses
{
    static readonly ConcurrentDictionary<string, Type> Known = [];

    public static Type? Named(string name)
    {
        if (Known.TryGetValue(name, out Type? type))
            return type;
        Type[] found = [.. Marked.Classes(name).Where(t => t.IsSubclassOf(typeof(DataAsset)) && !t.IsAbstract)];
        if (found.Length > 1)
            EngineLog.Error($"Content can't tell these apart: {string.Join<Type>(", ", found)}.");
        return found.Length == 0 ? null : Known[name] = found[0];
    }
}
