namespace Mirevale.Maps.Storage;

/// <summary>What is said about a map. The folder's name is the map's id, whatever the file says: else removing one map could delete another.</summary>
sealed class DataStorage_Meta(MetaModel value, string folderPath) : DataStorage_Json<MetaModel>(value, folderPath, "Meta")
{
    /// <summary>The old one in place of one that is damaged or gone: without any, nobody would find the map again.</summary>
    public override async Task<byte[]?> ReadFile()
    {
        byte[]? file = await base.ReadFile();
        return IsReadable(file) ? file : await Files.Read($"{FullPath}.old") ?? file;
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

    static bool IsReadable(byte[]? file)
    {
        try
        {
            MapFiles.Read(file ?? [], new MetaModel());
            return file != null;
        }
        catch (Exception)
        {
            return false;
        }
    }
}
