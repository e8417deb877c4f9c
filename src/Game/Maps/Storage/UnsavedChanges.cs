namespace Mirevale.Maps.Storage;

/// <summary>Stores the editor's unsaved changes outside the maps' folders, so they don't affect the saved maps or get into packages.</summary>
static class UnsavedChanges
{
    const string ExtrasKey = "Extras";   // the map's rules and images, by file name
    const string HasUnreadDataKey = "FileHoldsMore";   // whether the map's own file contains data the game couldn't read

    static readonly EngineLogger _log = new("UnsavedChanges");

    static string GetPath(Guid map) => $"{Game.DataManager.DataDirectoryPath}/Unsaved/{map}.dat";

    /// <param name="content">The map's current objects.</param>
    public static Task Save(MapController map, TagCompound content)
    {
        var extras = new TagCompound();
        foreach (DataStorageBase extra in map.UnsavedExtras)
            extras.SetTag(extra.FileNameWithExtension, new TagByteArray(extra.SerializeToBytes()));
        if (extras.KeyCount > 0)
            content.SetTag(ExtrasKey, extras);
        if (map.Content.HasUnreadData)
            content.SetBool(HasUnreadDataKey, true);
        return Files.Write(GetPath(map.Model.FileId), () => TagUtils.ToBytes(content, compress: false));
    }

    /// <summary>Restores a map's unsaved changes, unless it already has some in memory. Returns whether any were restored, and moves damaged ones out of the way.</summary>
    public static async Task<bool> Recover(MapController map)
    {
        string path = GetPath(map.Model.FileId);
        if (map.HasUnsavedWork || await Files.Read(path) is not { } bytes)
            return false;
        if (!IsReadable(bytes))
        {
            _log.Error($"'{path}' can't be read. Renaming it to '{path}.damaged'.");
            await Files.Move(path, path + ".damaged");
            return false;
        }
        map.Content.LoadFromBytes(bytes);
        map.Content.SetDirty(true);
        map.Content.HasUnreadData = map.Content.Value.GetBool(HasUnreadDataKey);
        map.Content.Value.RemoveTag(HasUnreadDataKey);
        TagCompound extras = map.Content.Value.GetTag(ExtrasKey, new TagCompound())!;
        map.Content.Value.RemoveTag(ExtrasKey);
        foreach (DataStorageBase extra in map.Extras)
        {
            if (!extras.GetTag(extra.FileNameWithExtension, out TagByteArray? file))
                continue;
            extra.LoadFromBytes(file.Value);
            extra.SetDirty(true);
        }
        return true;
    }

    /// <summary>Returns whether there are unsaved changes to any map.</summary>
    public static async Task<bool> Exists() => Array.Exists(await Files.List($"{Game.DataManager.DataDirectoryPath}/Unsaved"), static file => file.EndsWith(".dat", StringComparison.Ordinal));

    public static async Task<bool> Exists(Guid map) => await Files.Read(GetPath(map)) != null;

    public static Task Copy(Guid sourceMap, Guid targetMap) => Files.Copy(GetPath(sourceMap), GetPath(targetMap));

    /// <summary>Deletes a map's unsaved changes. Called when the map has been saved, closed or removed.</summary>
    public static Task Delete(Guid map) => Files.Delete(GetPath(map));

    static bool IsReadable(byte[] bytes)
    {
        try
        {
            return TagUtils.PopulateFromBytes(new(), bytes, out bool isComplete) && isComplete;
        }
        catch (Exception)
        {
            return false;
        }
    }
}
