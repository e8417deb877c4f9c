namespace Mirevale.Maps.Storage;

public sealed class DataStorage_NBT(TagCompound value, string folderPath, string fileName) : DataStorage<TagCompound>(value, folderPath, fileName, "dat")
{
    /// <summary>Whether there is something in the file that nobody could make use of. The next save would bury it, so it leaves a copy of the old file.</summary>
    public bool FileHoldsMore { get; set; }

    public override byte[] SerializeToBytes() => TagUtils.ToBytes(Value, compress: false);

    public override void LoadFromBytes(byte[] bytes)
    {
        FileHoldsMore = true;   // if reading fails, too
        TagUtils.PopulateFromBytes(Value, bytes, out bool isWhole);
        FileHoldsMore = !isWhole;
    }

    protected override async Task Write(byte[] bytes)
    {
        if (FileHoldsMore)
            await Files.Copy(FullPath, FullPath + ".bak");
        FileHoldsMore = false;
        await base.Write(bytes);
    }
}
