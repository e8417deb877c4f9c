using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>What of them is in memory, and when it goes.</summary>
public static partial class Assets
{
    /// <summary>What was read stays in memory, and nobody waits for the collector: for tests, which start the game hundreds of times in one process.</summary>
    public static bool KeepsEverything;

    /// <summary>Lets go of pictures and sounds that nothing holds, and gives their memory back to the system. It takes a moment: for when hardly anything moves.</summary>
    public static void ReleaseUnused()
    {
        if (KeepsEverything)
            return;
        ReleaseUnreferenced();
        NativeHeap.Trim();
    }

    /// <summary>The same between two scenes, where there is time to tidy up behind them.</summary>
    public static void ReleaseBetweenScenes()
    {
        if (KeepsEverything)
            return;
        ReleaseUnreferenced();
        SpriteReader.Tidy();
        Loop.Host.Renderer?.DeleteReleased();   // a graphics driver may keep pictures in the memory that is trimmed next
        NativeHeap.Trim();
    }

    /// <summary>What is in memory.</summary>
    public static IEnumerable<LoadedAsset> Loaded =>
        from cache in Caches
        from loaded in cache.Value
        where loaded.Value.GetType() == cache.Key && loaded.Value is not Template
        select new LoadedAsset(loaded.Key, loaded.Value, loaded.Value is ISized sized ? sized.Size : Index.Find(cache.Key, loaded.Key)?.File.Size ?? 0);

    static void ReleaseUnreferenced()
    {
        List<(Type Kind, string Path, WeakReference Asset)> loose = MakeWeak();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        foreach ((Type kind, string path, WeakReference asset) in loose)
            if (asset.Target is { } held)
                CacheOf(kind).TryAdd(path, held);
    }

    /// <summary>A method of its own, so that the collector finds none of them on the stack.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static List<(Type, string, WeakReference)> MakeWeak()
    {
        var loose = new List<(Type, string, WeakReference)>();
        foreach (Type kind in Readers.Where(r => r.IsHeavy).Select(r => r.Type).Union(Caches.Keys.Where(static kind => kind.IsAssignableTo(typeof(ITransientAsset)))))
        {
            foreach ((string path, object asset) in CacheOf(kind))
                loose.Add((kind, path, new(asset)));
            CacheOf(kind).Clear();
        }
        return loose;
    }
}
