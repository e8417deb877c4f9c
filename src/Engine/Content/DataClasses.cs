using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Finds the class a data file names, which must be derived from <see cref="DataAsset"/>. Searches the same assemblies as <see cref="MarkedMember"/>.
/// </summary>
static class DataClasses
{
    static readonly ConcurrentDictionary<string, Type> Cache = [];

    public static Type? Find(string name)
    {
        if (Cache.TryGetValue(name, out Type? type))
            return type;
        Type[] candidates = [.. MarkedMember.FindClasses(name).Where(t => t.IsSubclassOf(typeof(DataAsset)) && !t.IsAbstract)];
        if (candidates.Length > 1)
            EngineLog.Error($"Several data asset classes share a name, so content can't refer to them: {string.Join<Type>(", ", candidates)}.");
        return candidates.Length == 0 ? null : Cache[name] = candidates[0];
    }
}
