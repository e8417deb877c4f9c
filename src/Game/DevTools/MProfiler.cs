namespace Mirevale.DevTools;

/// <summary>Tells what is in memory: what lives in scenes, and what was read of the content.</summary>
public static class MProfiler
{
    /// <summary>So many of the largest are told.</summary>
    const int MaxListedEntries = 50;

    /// <param name="Size">In bytes. A component counts as none: what it shows and plays has entries of its own.</param>
    public readonly record struct ResourceEntry(string Name, object Object, long Size)
    {
        public string Type => Object.GetType().Name;

        public override string ToString() => $"Object {Name} ({Type})";
    }

    /// <summary>In all scenes, switched on or off.</summary>
    public static int ObjectsInResourcesCount => GameCommands.ObjectCount;

    internal static IEnumerable<ResourceEntry> Loaded => Scenes.All<Component>(includeInactive: true).Select(static component => new ResourceEntry(component.Object.Path, component, 0))
        .Concat(Assets.Loaded.Select(static asset => new ResourceEntry(asset.Path, asset.Asset, asset.Size)));

    /// <summary>Each by the first picture that was read of it.</summary>
    [Command("memory.textures")]
    public static void PrintAllTextures()
    {
        LiteLogger.LogError("ALL TEXTURES");
        foreach (IGrouping<Texture?, ResourceEntry> pictures in Loaded.Where(static entry => entry.Size > 0).GroupBy(GetTexture))
            if (pictures.Key is { } texture)
                LiteLogger.LogError($"TEXTURE {pictures.First().Name} ({texture.Width}x{texture.Height}xRGBA32)");
    }

    [Command("memory.objects")]
    public static void PrintAllObjects()
    {
        LiteLogger.LogError("ALL OBJECTS");
        foreach (ResourceEntry entry in Loaded)
            LiteLogger.LogError($"{entry}");
    }

    [Command("memory.report")]
    public static void ResourcesObjectCount()
    {
        ResourceEntry[] all = [.. Loaded];
        EngineLog.Info($"Resource Objects (Count {all.Length}):\n{FormatLargest(all, static entry => entry.Size, static entry => $"{entry.Name} ({entry.Type} -> {entry.Size / 1024} KB)")}");
        EngineLog.Info($"Resources Type by mem count:\n{FormatLargest(all.GroupBy(static entry => entry.Type), GetTotalSize, static type => $"{type.Key}: {type.Count()} (mem {GetTotalSize(type) / 1024} KB)")}");
    }

    static long GetTotalSize(IEnumerable<ResourceEntry> entries) => entries.Sum(static entry => entry.Size);

    static string FormatLargest<T>(IEnumerable<T> things, Func<T, long> size, Func<T, string> line) => string.Join('\n', things.OrderByDescending(size).Take(MaxListedEntries).Select(line));

    static Texture? GetTexture(ResourceEntry entry) => entry.Object as Texture ?? (entry.Object as Sprite)?.Texture;
}
