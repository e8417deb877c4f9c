namespace Mirevale.Data.Streaming;

/// <summary>Copies files shipped with the game to the player's folder, and updates the copies when the game has newer versions.</summary>
public class StreamingAssetsHelper : Component
{
    readonly EngineLogger _log = new("StreamingAssetsHelper");
    bool _cachedContentsIsDirty;

    public StreamingAssetsDatabase StreamingDatabase { get; private set; } = new();
    public StreamingAssetsDatabase CachedDatabase { get; private set; } = new();

    public static string StreamingPath => $"{Assets.Root}/StreamingAssets";
    public static string CachePath => $"{Files.Data}/StreamingAssetsCache";

    /// <summary>Writes the list of files shipped with the game. Called by the build.</summary>
    public static void GenerateContentsFile(string contentFolder)
    {
        Directory.CreateDirectory(StreamingPath);
        File.WriteAllText(StreamingAssetsDatabase.GetContentsPath(StreamingPath), $"{StreamingAssetsDatabase.ScanFolder($"{contentFolder}/StreamingAssets")}");
    }

    /// <summary>Loads the lists of shipped and copied files. If the build hasn't created a list of shipped files, scans their folder instead.</summary>
    public async Task Init()
    {
        StreamingDatabase = await StreamingAssetsDatabase.Read(StreamingPath) ?? await Worker.Run(() => StreamingAssetsDatabase.ScanFolder(StreamingPath));
        CachedDatabase = await StreamingAssetsDatabase.Read(CachePath) ?? new();
    }

    public void SlowTick()
    {
        if (_cachedContentsIsDirty)
            SaveContents().Forget();
    }

    /// <summary>Reads a file shipped with the game and copies it to the player's folder. Returns null if the file can't be read.</summary>
    public async Task<StreamingAssetLoadOp?> LoadStreamingAssetWithCopyingToPersistent(StreamingAssetInfo info)
    {
        StreamingAssetInfo? cached = CachedDatabase.AllFiles.Find(file => file.Path == info.Path);
        if (cached == info && await Files.Read($"{CachePath}/{info.Path}") is { } copy)
        {
            _log.Debug($"Load Request is cached! ({info.Path})");
            return new(StreamingAssetLoadOp.ResultType.AlreadyCached, copy);
        }
        if (cached != null && cached != info)
            _log.Debug($"File checksums are different! (old: {cached.Checksum}, new: {info.Checksum})");
        _log.Debug($"Loading from streaming assets... ({info.Path})");
        if (await LoadFileFromStreamingAssets(info.Path) is not { } data)
            return null;

        await Files.Write($"{CachePath}/{info.Path}", data);
        CachedDatabase.AllFiles.RemoveAll(file => file.Path == info.Path);
        CachedDatabase.AllFiles.Add(info);
        _cachedContentsIsDirty = true;
        return new(StreamingAssetLoadOp.ResultType.Loaded, data);
    }

    async Task<byte[]?> LoadFileFromStreamingAssets(string assetPath)
    {
        try
        {
            return await Files.Read($"{StreamingPath}/{assetPath}") ?? throw new FileNotFoundException(assetPath);
        }
        catch (Exception exception)
        {
            _log.Error($"Failed to load file from streaming assets! Error:\n{exception}");
            return null;
        }
    }

    /// <summary>Saves the list of copied files. Files copied while this is running are added to the list the next time.</summary>
    async Task SaveContents()
    {
        _cachedContentsIsDirty = false;
        try
        {
            await Files.Write(StreamingAssetsDatabase.GetContentsPath(CachePath), $"{CachedDatabase}");
        }
        catch
        {
            _cachedContentsIsDirty = true;
            throw;
        }
    }
}
