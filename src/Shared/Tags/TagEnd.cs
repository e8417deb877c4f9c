namespace Tolvar.Shared;

/// <summary>Marks the end of a compound. Has no value.</summary>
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
