namespace Mirevale.Maps.Storage;

/// <summary>A file in a map's folder, along with its contents in memory.</summary>
public abstract class DataStorageBase(string folderPath, string fileName, string fileExtension)
{
    static readonly EngineLogger _log = new("DataStorage");

    public string FileNameWithExtension { get; } = $"{fileName}.{fileExtension}";

    /// <summary>Whether loading throws if the file is damaged. If not, a damaged file is treated as missing.</summary>
    public bool IsRequired { get; init; }

    public string FullPath => $"{folderPath}/{FileNameWithExtension}";

    /// <summary>Whether there are unsaved changes.</summary>
    public MReactiveProperty<bool> IsDirty { get; } = new(false);

    public void SetDirty(bool value) => IsDirty.Value = value;

    public abstract byte[] SerializeToBytes();

    /// <summary>Reads the file. Returns null if it doesn't exist.</summary>
    public virtual Task<byte[]?> ReadFile() => Files.Read(FullPath);

    /// <summary>Loads the contents of a file. Updates the existing value instead of replacing it, so everything that refers to it sees the change.</summary>
    public abstract void LoadFromBytes(byte[] bytes);

    /// <summary>Loads the file, if it exists. Does nothing if there are unsaved changes, because they are newer.</summary>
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

    /// <summary>Saves the current state. If this fails, or if there are changes while the file is being written, the file stays marked as unsaved.</summary>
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
