namespace Tolvar.Shared;

/// <summary>Ends the entries of a compound; has no value.</summary>
public class TagEnd : TagBase
{
    public override TagType Type => TagType.End;

    public override void Write(BinaryWriter writer)
    {
    }

    public override void Read(TagReader reader)
    {
    }

    public override TagBase Copy() => new TagEnd();

    public override string ToString() => nameof(TagEnd);
}
