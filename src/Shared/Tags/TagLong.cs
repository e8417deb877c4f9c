namespace Tolvar.Shared;

public class TagLong(long value) : TagBase<long>(value)
{
    public TagLong() : this(0)
    {
    }

    public override TagType Type => TagType.Long;

    public override void Write(BinaryWriter writer) => writer.Write(Value);

    public override void Read(TagReader reader) => Value = reader.ReadInt64();

    public override TagBase Copy() => new TagLong(Value);
}
