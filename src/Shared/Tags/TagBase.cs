namespace Tolvar.Shared;

/// <summary>A typed value in a tree of named values. Maps, figures and skins are stored as such trees.</summary>
public abstract class TagBase
{
    public abstract TagType Type { get; }

    public abstract void Write(BinaryWriter writer);

    /// <summary>Reads the tag's value from the data.</summary>
    public abstract void Read(TagReader reader);

    /// <summary>Copies the tag and everything below it.</summary>
    public abstract TagBase Copy();

    /// <summary>Visits this tag, then everything below it.</summary>
    public virtual void IterateTags(TagIterateArgs args) => args.Action?.Invoke(this);

    /// <summary>Counts the tags in this tree, including this one.</summary>
    public int GetKeyCountIterative()
    {
        int count = 0;
        IterateTags(new TagIterateArgs { Action = _ => count++ });
        return count;
    }

    /// <summary>Creates a tag with its default value. Returns null for types without a tag.</summary>
    public static TagBase? Create(TagType type) => type switch
    {
        TagType.End => new TagEnd(),
        TagType.Compound => new TagCompound(),
        TagType.List => new TagList(),
        TagType.ByteArray => new TagByteArray(),
        TagType.Byte => new TagByte(),
        TagType.Short => new TagShort(),
        TagType.Int => new TagInt(),
        TagType.Long => new TagLong(),
        TagType.Float => new TagFloat(),
        TagType.Double => new TagDouble(),
        TagType.String => new TagString(),
        TagType.Vector2 => new TagVector2(),
        TagType.UUID => new TagUUID(),
        _ => null,
    };
}
