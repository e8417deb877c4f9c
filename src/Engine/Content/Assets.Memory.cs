using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>What of them is in memory, and when it goes.</summary>
public static partial class Assets
{
    /// <summary>What was read stays in memory, and nobody waits for the collector: for tests, which start the game hundreds of times in one process.</summary>
    public static bool KeepsAll;

    /// <summary>Lets go of pictures and sounds that nothing holds, and gives their memory back to the system. It takes a moment: for when hardly anything moves.</summary>
    public static void ReleaseUnused()
    {
        if (KeepsAll)
            return;
        LetGo();
        NativeHeap.Trim();
    }

    /// <summary>The same between two scenes, where there is time to tidy up behind them.</summary>
    public static void ReleaseBetweenScenes()
    {
        if (KeepsAll)
            return;
        LetGo();
        SpriteReader.Tidy();
        Loop.Host.Painter?.DeleteUnneeded();   // a graphics driver may keep pictures in the memory that is trimmed next
        NativeHeap.Trim();
    }

    /// <summary>What is in memory.</summary>
    public static IEnumerable<LoadedAsset> Loaded =>
        from shelf in Shelves
        from loaded in shelf.Value
        where loaded.Value.GetType() == shelf.Key && loaded.Value is not Template
        select new LoadedAsset(loaded.Key, loaded.Value, loaded.Value is ISized sized ? sized.Size : Index.Find(shelf.Key, loaded.Key)?.File.Size ?? 0);

    static void LetGo()
    {
        List<(Type Kind, string Path, WeakReference Asset)> loose = Loosen();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        foreach ((Type kind, string path, WeakReference asset) in loose)
            if (asset.Target is { } held)
                ShelfOf(kind).TryAdd(path, held);
    }

    /// <summary>A method of its own, so that the collector finds none of them on the stack.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static List<(Type, string, WeakReference)> Loosen()
    {
        var loose = new List<(Type, string, WeakReference)>();
        foreach (Type kind in Readers.Where(r => r.IsHeavy).Select(r => r.Type).Union(Shelves.Keys.Where(static kind => kind.IsAssignableTo(typeof(IPlan)))))
        {
            foreach ((string path, object asset) in ShelfOf(kind))
                loose.Add((kind, path, new(asset)));
            ShelfOf(kind).Clear();
        }
        return loose;
    }
}
