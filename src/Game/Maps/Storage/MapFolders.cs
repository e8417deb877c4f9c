namespace Mirevale.Maps.Storage;

/// <summary>
/// The folders of maps, each named by its map's id. The one rule that keeps them whole, wherever the program ends:
/// "Meta.json" is written last and deleted first, and a folder that has neither it nor its old version is no map.
/// </summary>
static class MapFolders
{
    /// <summary>A map on its way into its place.</summary>
    const string TemporarySuffix = ".new";

    /// <summary>The ids of all maps in a folder. What the last run left half done is ended or undone before.</summary>
    public static async Task<List<string>> FindMapIds(string root)
    {
        ILookup<string, string> folders = (await Files.List(root)).Select(file => Path.GetRelativePath(root, file)).ToLookup(static file => file.Split(Path.DirectorySeparatorChar)[0]);
        HashSet<string> maps = [.. folders.Where(static files => files.Any(IsMeta)).Select(static files => files.Key)];
        foreach (string folder in folders.Select(static files => files.Key))
        {
            string id = folder.EndsWith(TemporarySuffix) ? folder[..^TemporarySuffix.Length] : folder;
            if (!IsId(id))
                maps.Remove(folder);
            else if (!maps.Contains(folder))
                await Files.Delete($"{root}/{folder}");
            else if (folder != id)
            {
                await Files.Move($"{root}/{folder}", $"{root}/{id}");
                maps.Remove(folder);
                maps.Add(id);
            }
        }
        return [.. maps];
    }

    static bool IsMeta(string file) => file.Split(Path.DirectorySeparatorChar) is [_, MapFiles.Meta or $"{MapFiles.Meta}.old"];

    static bool IsId(string folder) => Guid.TryParseExact(folder, "D", out _);

    /// <summary>Puts a map into its place, or leaves all as it was.</summary>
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
        await Files.Move(temporaryFolder, folder);
    }

    public static void Delete(string folder)
    {
        Files.Delete($"{folder}/{MapFiles.Meta}").Forget();
        Files.Delete(folder).Forget();
    }
}
