namespace Tolvar.Shared;

/// <summary>Reads tags, with limits on their number and depth because maps come from other players.</summary>
public sealed class TagReader(Stream body) : BinaryReader(body)
{
    const int MaxDepth = 64;
    const int MaxTags = 2_000_000;

    /// <summary>The maximum number of compounds, each of which takes up as much memory as twenty other tags. Enough for a map with 100,000 objects.</summary>
    const int MaxCompounds = 600_000;
    const int MaxSkippedEntries = 100;

    int _depth;
    int _tagCount;
    int _compoundCount;
    int _skippedCount;

    /// <summary>Whether everything was read, with no entries skipped and no data left over.</summary>
    public bool IsComplete => _skippedCount == 0 && BaseStream.Position == BaseStream.Length;

    public TagBase ReadTag(TagType type)
    {
        TagBase tag = TagBase.Create(type) ?? throw new InvalidDataException($"Unknown tag type {type}.");
        if (++_tagCount > MaxTags || type == TagType.Compound && ++_compoundCount > MaxCompounds || _depth == MaxDepth)
        {
            _skippedCount = MaxSkippedEntries;
            throw new InvalidDataException($"The tree has over {MaxTags} tags, {MaxCompounds} compounds or {MaxDepth} levels.");
        }

        _depth++;
        try
        {
            tag.Read(this);
        }
        finally
        {
            _depth--;
        }
        return tag;
    }

    /// <summary>Reads an element count. Throws if the remaining data is too short for that many elements.</summary>
    public int ReadCount()
    {
        int count = ReadInt32();
        return count <= BaseStream.Length - BaseStream.Position ? count : throw new EndOfStreamException($"The remaining data is too short for {count} elements.");
    }

    /// <summary>Logs an unreadable entry. Returns false once too many entries have been skipped, which aborts the entire read.</summary>
    internal bool TrySkipEntry(Exception failure)
    {
        if (_skippedCount == MaxSkippedEntries)
            return false;
        Log.Error("Error reading TagCompound: " + failure.Message);
        return ++_skippedCount < MaxSkippedEntries;
    }
}
