namespace Mirevale.Maps.Storage;

/// <summary>What is said about a map. The folder's name is the map's id, whatever the file says: else removing one map could delete another.</summary>
sealed class DataStorage_Meta(MetaModel value, string folderPath) : DataStorage_Json<MetaModel>(value, folderPath, "Meta")
{
    public override void LoadFromBytes(byte[] bytes)
    {
        Guid id = Value.FileId;
        base.LoadFromBytes(bytes);
        Value.FileId = id;
    }
}
