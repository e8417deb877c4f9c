using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Decides which assets stay in memory and when they are released.</summary>
public static partial class Assets
{
    /// <summary>
    /// Whether to keep everything in memory and never wait for the garbage collector. For tests, which start the game hundreds of times in one process.
    /// </summary>
    public static bool KeepsEverything;

    /// <summary>
    /// Releases unused images and sounds, and returns their memory to the system. This takes a moment, so call it when hardly anything is moving.
    /// </summary>
    public static void ReleaseUnused()
    {
        if (KeepsEverything)
            return;
        ReleaseUnreferenced();
        NativeHeap.Trim();
    }

    /// <summary>Like <see cref="ReleaseUnused"/>, but more thorough, because there is more time between two scenes.</summary>
    public static void ReleaseBetweenScenes()
    {
        if (KeepsEverything)
            return;
        ReleaseUnreferenced();
        SpriteReader.Tidy();
        Loop.Host.Renderer?.DeleteReleased();   // before trimming, because a graphics driver may keep textures in that memory
        NativeHeap.Trim();
    }

    /// <summary>All assets in memory.</summary>
    public static IEnumerable<LoadedAsset> Loaded =>
        from cache in Caches
        from loaded in cache.Value
        where loaded.Value.GetType() == cache.Key && loaded.Value is not Template
        select new LoadedAsset(loaded.Key, loaded.Value, loaded.Value is ISized sized ? sized.Size : Index.Find(cache.Key, loaded.Key)?.File.Size ?? 0);

    static void ReleaseUnreferenced()
    {
        List<(Type Kind, string Path, WeakReference Asset)> weakAssets = ReplaceWithWeakReferences();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        foreach ((Type kind, string path, WeakReference asset) in weakAssets)
            if (asset.Target is { } survivor)
                GetCache(kind).TryAdd(path, survivor);
    }

    /// <summary>
    /// Empties the caches, keeping only weak references. Not inlined, so no strong references stay on the stack and keep assets alive.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static List<(Type, string, WeakReference)> ReplaceWithWeakReferences()
    {
        var weakAssets = new List<(Type, string, WeakReference)>();
        foreach (Type kind in Readers.Where(r => r.IsHeavy).Select(r => r.Type).Union(Caches.Keys.Where(static kind => kind.IsAssignableTo(typeof(ITransientAsset)))))
        {
            foreach ((string path, object asset) in GetCache(kind))
                weakAssets.Add((kind, path, new(asset)));
            GetCache(kind).Clear();
        }
        return weakAssets;
    }
}
