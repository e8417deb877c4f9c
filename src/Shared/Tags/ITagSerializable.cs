namespace Tolvar.Shared;

/// <summary>Stores itself in a compound.</summary>
public interface ITagSerializable
{
    void Write(TagCompound compound);

    void Read(TagCompound compound);
}
