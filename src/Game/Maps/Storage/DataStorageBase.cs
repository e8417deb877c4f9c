namespace Mirevale.Maps.Storage;

/// <summary>One file of a map's folder, and what it holds in memory.</summary>
public abstract class DataStorageBase(string folderPath, string fileName, string fileExtension)
{
    static readonly EngineLogger _log = new("DataStorage");

    public string FileNameWithExtension { get; } = $"{fileName}.{fileExtension}";

    /// <summary>Without it there is no map. Any other file that can't be read is as good as missing.</summary>
    public bool IsRequired { get; init; }

    public string FullPath => $"{folderPath}/{FileNameWithExtension}";

    /// <summary>Whether there is something to save.</summary>
    public MReactiveProperty<bool> IsDirty { get; } = new(false);

    public void SetDirty(bool value) => IsDirty.Value = value;

    public abstract byte[] SerializeToBytes();

    /// <summary>Null if there is no file.</summary>
    public virtual Task<byte[]?> ReadFile() => Files.Read(FullPath);

    /// <summary>Fills what is in memory in place, so that whoever refers to it has the new state too.</summary>
    public abstract void LoadFromBytes(byte[] bytes);

    /// <summary>What is unsaved is newer than the file, and stays. A missing file changes nothing.</summary>
    public async Task LoadFromFile()
    {
        if (IsDirty.Value)
            return;
        if (await ReadFile() is { } bytes)
            Load(bytes);
        else if (FileNameWithExtension.Contains("Screenshot"))
            _log.DebugOptimized(() => $"Screenshot file does not exist! (it's ok) ({FullPath})");
        else
            _log.Error($"File does not exist! ({FullPath})");
    }

    /// <summary>As it is at the call. What changes during the write is saved the next time, as is everything if the write fails.</summary>
    public async Task SaveToFile()
    {
        SetDirty(false);
        try
        {
            await Write(SerializeToBytes());
        }
        catch
        {
            SetDirty(true);
            throw;
        }
    }

    void Load(byte[] bytes)
    {
        try
        {
            LoadFromBytes(bytes);
        }
        catch (Exception e) when (!IsRequired)
        {
            _log.Error($"File can't be read! ({FullPath})\n{e}");
        }
    }

    protected virtual Task Write(byte[] bytes) => Files.Write(FullPath, bytes);
}
