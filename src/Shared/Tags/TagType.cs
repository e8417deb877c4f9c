namespace Tolvar.Shared;

public enum TagType : byte
{
    /// <summary>The element type of a list that has never had an element.</summary>
    None = 0,

    /// <summary>Marks the end of a compound.</summary>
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
