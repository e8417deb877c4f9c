namespace Mirevale.Maps.Storage;

public sealed class DataStorage_NBT(TagCompound value, string folderPath, string fileName) : DataStorage<TagCompound>(value, folderPath, fileName, "dat")
{
    /// <summary>Whether the file contains data the game couldn't read. Saving would lose this data, so the next save makes a backup first.</summary>
    public bool HasUnreadData { get; set; }

    public override byte[] SerializeToBytes() => TagUtils.ToBytes(Value, compress: false);

    public override void LoadFromBytes(byte[] bytes)
    {
        HasUnreadData = true;   // stays true if reading fails
        TagUtils.PopulateFromBytes(Value, bytes, out bool isComplete);
        HasUnreadData = !isComplete;
    }

    protected override async Task Write(byte[] bytes)
    {
        if (HasUnreadData)
            await Files.Copy(FullPath, FullPath + ".bak");
        HasUnreadData = false;
        await base.Write(bytes);
    }
}
