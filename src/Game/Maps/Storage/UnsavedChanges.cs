namespace Mirevale.Maps.Storage;

/// <summary>What a player has changed in the editor and not saved lies in a file beside all maps, so that no package brings one and the saved map stays as it is.</summary>
static class UnsavedChanges
{
    /// <summary>Rules and pictures, by their files' names. They lie with the objects, but not in the map's own file.</summary>
    const string ExtrasKey = "Extras";

    /// <summary>The map's own file has something in it that these changes don't know.</summary>
    const string HoldsMoreKey = "FileHoldsMore";

    static readonly EngineLogger _log = new("UnsavedChanges");

    static string GetPath(Guid map) => $"{Game.DataManager.DataDirectoryPath}/Unsaved/{map}.dat";

    /// <param name="content">The map's objects as they are now.</param>
    public static Task Save(MapController map, TagCompound content)
    {
        var extras = new TagCompound();
        foreach (DataStorageBase extra in map.UnsavedExtras)
            extras.SetTag(extra.FileNameWithExtension, new TagByteArray(extra.SerializeToBytes()));
        if (extras.KeyCount > 0)
            content.SetTag(ExtrasKey, extras);
        if (map.Content.FileHoldsMore)
            content.SetBool(HoldsMoreKey, true);
        return Files.Write(GetPath(map.Model.FileId), () => TagUtils.ToBytes(content, compress: false));
    }

    /// <summary>Gives a map its lost changes back, if there are any: it counts as unsaved with them. Damaged ones are put aside, and it stays as it was saved.</summary>
    public static async Task<bool> Recover(MapController map)
    {
        string path = GetPath(map.Model.FileId);
        if (map.HasUnsavedWork || await Files.Read(path) is not { } bytes)
            return false;
        if (!IsReadable(bytes))
        {
            _log.Error($"'{path}' can't be read.");
            await Files.Move(path, path + ".damaged");
            return false;
        }
        map.Content.LoadFromBytes(bytes);
        map.Content.SetDirty(true);
        map.Content.FileHoldsMore = map.Content.Value.GetBool(HoldsMoreKey);
        map.Content.Value.RemoveTag(HoldsMoreKey);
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

    /// <summary>Of any map.</summary>
    public static async Task<bool> Exists() => Array.Exists(await Files.List($"{Game.DataManager.DataDirectoryPath}/Unsaved"), static file => file.EndsWith(".dat", StringComparison.Ordinal));

    public static async Task<bool> Exists(Guid map) => await Files.Read(GetPath(map)) != null;

    public static Task Copy(Guid from, Guid to) => Files.Copy(GetPath(from), GetPath(to));

    /// <summary>The map is saved, left or removed.</summary>
    public static Task Delete(Guid map) => Files.Delete(GetPath(map));

    static bool IsReadable(byte[] bytes)
    {
        try
        {
            return TagUtils.PopulateFromBytes(new(), bytes, out bool isWhole) && isWhole;
        }
        catch (Exception)
        {
            return false;
        }
    }
}
