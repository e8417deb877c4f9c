namespace Tolvar.Shared;

/// <summary>A list of tags that all have the same type as the first one.</summary>
public class TagList(TagType elementsType) : TagBase
{
    readonly List<TagBase> _tags = [];

    public TagList() : this(TagType.None)
    {
    }

    public override TagType Type => TagType.List;

    public TagType ElementsType { get; set; } = elementsType;

    public int Count => _tags.Count;

    /// <summary>The tag at the index, or null if the index is out of range.</summary>
    public TagBase? this[int i] => i >= 0 && i < _tags.Count ? _tags[i] : null;

    public void Add(TagBase tag)
    {
        RequireType(tag);
        _tags.Add(tag);
    }

    public void Set(int i, TagBase tag)
    {
        if (i < 0 || i >= _tags.Count)
            throw new IndexOutOfRangeException("Tag index is out of range!");
        RequireType(tag);
        _tags[i] = tag;
    }

    public TagBase Remove(int i)
    {
        TagBase removed = _tags[i];
        _tags.RemoveAt(i);
        return removed;
    }

    public override void Write(BinaryWriter writer)
    {
        writer.Write((byte)ElementsType);
        writer.Write(_tags.Count);
        foreach (TagBase tag in _tags)
            tag.Write(writer);
    }

    public override void Read(TagReader reader)
    {
        ElementsType = (TagType)reader.ReadByte();
        int count = ElementsType == TagType.End ? reader.ReadInt32() : reader.ReadCount();
        _tags.Clear();
        for (int i = 0; i < count; i++)
            _tags.Add(reader.ReadTag(ElementsType));
    }

    public override TagBase Copy()
    {
        var copy = new TagList(ElementsType);
        foreach (TagBase tag in _tags)
            copy._tags.Add(tag.Copy());
        return copy;
    }

    public override void IterateTags(TagIterateArgs args)
    {
        base.IterateTags(args);
        foreach (TagBase tag in _tags)
            tag.IterateTags(args);
    }

    public override string ToString() => nameof(TagList);

    void RequireType(TagBase tag)
    {
        if (ElementsType == TagType.None)
            ElementsType = tag.Type;
        else if (ElementsType != tag.Type)
            throw new ArgumentException("Item's TagType is different from the list!");
    }
}
