namespace Tolvar.Shared;

/// <summary>An object that can be written to a compound and read back.</summary>
public interface ITagSerializable
{
    void Write(TagCompound compound);

    void Read(TagCompound compound);
}
