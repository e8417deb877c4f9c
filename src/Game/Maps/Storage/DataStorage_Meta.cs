namespace Mirevale.Maps.Storage;

/// <summary>A map's metadata. The map's ID always comes from the folder's name, because deleting a map with a wrong ID in its file could delete another map.</summary>
sealed class DataStorage_Meta(MetaModel value, string folderPath) : DataStorage_Json<MetaModel>(value, folderPath, "Meta")
{
    /// <summary>Falls back to the previous version if the file is damaged or missing, because the map couldn't be found again without metadata.</summary>
    public override async Task<byte[]?> ReadFile()
    {
        byte[]? bytes = await base.ReadFile();
        return IsReadable(bytes) ? bytes : await Files.Read($"{FullPath}.old") ?? bytes;
    }

    public override void LoadFromBytes(byte[] bytes)
    {
        Guid id = Value.FileId;
        try
        {
            base.LoadFromBytes(bytes);
        }
        finally
        {
            Value.FileId = id;
        }
    }

    protected override Task Write(byte[] bytes) => Files.Write(FullPath, bytes, keepOld: true);

    static bool IsReadable(byte[]? bytes)
    {
        try
        {
            MapFiles.Read(bytes ?? [], new MetaModel());
            return bytes != null;
        }
        catch (Exception)
        {
            return false;
        }
    }
}
