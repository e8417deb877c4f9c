namespace Tolvar.Shared;

/// <summary>The kind of a tag, as its byte in the binary form says it.</summary>
public enum TagType : byte
{
    /// <summary>The elements of a list that never had one.</summary>
    None = 0,

    /// <summary>Ends the entries of a compound.</summary>
    End = 1,
    Compound = 2,
    List = 3,
    ByteArray = 4,
    Byte = 5,
    Short = 6,
    Int = 7,
    Long = 8,
    Float = 9,
    Double = 10,
    String = 11,
    Vector2 = 12,
    UUID = 13,
}
