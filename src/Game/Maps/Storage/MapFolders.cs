namespace Mirevale.Maps.Storage;

/// <summary>Manages the maps' folders, which are named after the maps' IDs. "Meta.json" is written last and deleted first, so if the game is killed in between, the folder doesn't count as a map.</summary>
static class MapFolders
{
    const string TemporarySuffix = ".new";   // marks a folder that's still being written

    /// <summary>Returns the IDs of all maps in a folder. Before that, completes or undoes any changes that were interrupted when the game last ended.</summary>
    public static async Task<List<string>> FindMapIds(string root)
    {
        ILookup<string, string> folders = (await Files.List(root)).Select(file => Path.GetRelativePath(root, file)).ToLookup(static file => file.Split(Path.DirectorySeparatorChar)[0]);
        HashSet<string> maps = [.. folders.Where(static files => files.Any(IsMetaFile)).Select(static files => files.Key)];
        foreach (string folder in folders.Select(static files => files.Key))
        {
            string id = folder.EndsWith(TemporarySuffix) ? folder[..^TemporarySuffix.Length] : folder;
            if (!IsMapId(id))
                maps.Remove(folder);
            else if (!maps.Contains(folder))
                await Files.Delete($"{root}/{folder}");
            else if (folder != id)
            {
                await MoveIntoPlace($"{root}/{folder}", $"{root}/{id}");
                maps.Remove(folder);
                maps.Add(id);
            }
        }
        return [.. maps];
    }

    static bool IsMetaFile(string file) => file.Split(Path.DirectorySeparatorChar) is [_, MapFiles.Meta or $"{MapFiles.Meta}.old"];

    static bool IsMapId(string folder) => Guid.TryParseExact(folder, "D", out _);

    /// <summary>Replaces a map's files. If this fails, the old ones stay untouched.</summary>
    public static async Task Replace(string folder, Dictionary<string, byte[]> files)
    {
        string temporaryFolder = folder + TemporarySuffix;
        await Files.Delete(temporaryFolder);
        try
        {
            await Task.WhenAll(files.Where(file => file.Key != MapFiles.Meta).Select(file => Files.Write($"{temporaryFolder}/{file.Key}", file.Value)));
            await Files.Write($"{temporaryFolder}/{MapFiles.Meta}", files[MapFiles.Meta], keepOld: true);
        }
        catch
        {
            Files.Delete(temporaryFolder).Forget();
            throw;
        }
        await MoveIntoPlace(temporaryFolder, folder);
    }

    /// <summary>Replaces a map's folder with its new version. Deletes the old version's unsaved changes first, or the editor would restore them if the game were killed in between.</summary>
    static Task MoveIntoPlace(string newFolder, string folder) =>
        Task.WhenAll(UnsavedChanges.Delete(Guid.Parse(Path.GetFileName(folder))), Files.Move(newFolder, folder));

    public static void Delete(string folder)
    {
        Files.Delete($"{folder}/{MapFiles.Meta}").Forget();
        Files.Delete(folder).Forget();
    }
}
