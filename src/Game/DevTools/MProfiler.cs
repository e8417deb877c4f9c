namespace Mirevale.DevTools;

/// <summary>Lists what is in memory: all components in scenes, and all loaded assets.</summary>
public static class MProfiler
{
    const int MaxListedEntries = 50;

    /// <param name="Size">In bytes. 0 for components, because the assets they use have their own entries.</param>
    public readonly record struct ResourceEntry(string Name, object Object, long Size)
    {
        public string Type => Object.GetType().Name;

        public override string ToString() => $"Object {Name} ({Type})";
    }

    /// <summary>The number of objects in all scenes, including inactive ones.</summary>
    public static int ObjectsInResourcesCount => GameCommands.ObjectCount;

    internal static IEnumerable<ResourceEntry> Entries => Scenes.All<Component>(includeInactive: true).Select(static component => new ResourceEntry(component.Object.Path, component, 0))
        .Concat(Assets.Loaded.Select(static asset => new ResourceEntry(asset.Path, asset.Asset, asset.Size)));

    /// <summary>Lists all textures in memory. Each is listed by the path of one of the assets that use it.</summary>
    [Command("memory.textures")]
    public static void PrintAllTextures()
    {
        LiteLogger.LogError("ALL TEXTURES");
        foreach (IGrouping<Texture?, ResourceEntry> group in Entries.Where(static entry => entry.Size > 0).GroupBy(GetTexture))
            if (group.Key is { } texture)
                LiteLogger.LogError($"TEXTURE {group.First().Name} ({texture.Width}x{texture.Height}xRGBA32)");
    }

    [Command("memory.objects")]
    public static void PrintAllObjects()
    {
        LiteLogger.LogError("ALL OBJECTS");
        foreach (ResourceEntry entry in Entries)
            LiteLogger.LogError($"{entry}");
    }

    [Command("memory.report")]
    public static void ResourcesObjectCount()
    {
        ResourceEntry[] entries = [.. Entries];
        EngineLog.Info($"Resource Objects (Count {entries.Length}):\n{FormatLargest(entries, static entry => entry.Size, static entry => $"{entry.Name} ({entry.Type} -> {entry.Size / 1024} KB)")}");
        EngineLog.Info($"Resources Type by mem count:\n{FormatLargest(entries.GroupBy(static entry => entry.Type), GetTotalSize, static type => $"{type.Key}: {type.Count()} (mem {GetTotalSize(type) / 1024} KB)")}");
    }

    static long GetTotalSize(IEnumerable<ResourceEntry> entries) => entries.Sum(static entry => entry.Size);

    static string FormatLargest<T>(IEnumerable<T> items, Func<T, long> getSize, Func<T, string> formatLine) => string.Join('\n', items.OrderByDescending(getSize).Take(MaxListedEntries).Select(formatLine));

    static Texture? GetTexture(ResourceEntry entry) => entry.Object as Texture ?? (entry.Object as Sprite)?.Texture;
}
