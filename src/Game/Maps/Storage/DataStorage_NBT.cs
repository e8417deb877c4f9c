namespace Mirevale.Maps.Storage;

public sealed class DataStorage_NBT(TagCompound value, string folderPath, string fileName) : DataStorage<TagCompound>(value, folderPath, fileName, "dat")
{
    bool _fileHoldsMore;

    public override byte[] SerializeToBytes() => TagUtils.ToBytes(Value, compress: false);

    public override void LoadFromBytes(byte[] bytes)
    {
        _fileHoldsMore = true;   // if reading fails, too
        TagUtils.PopulateFromBytes(Value, bytes, out bool isWhole);
        _fileHoldsMore = !isWhole;
    }

    /// <summary>What couldn't be read would be gone for good, so the old file is kept.</summary>
    protected override async Task Write(byte[] bytes)
    {
        if (_fileHoldsMore)
            await Files.Copy(FullPath, FullPath + ".bak");
        _fileHoldsMore = false;
        await base.Write(bytes);
    }
}
