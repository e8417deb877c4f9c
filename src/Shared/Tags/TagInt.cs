namespace Tolvar.Shared;

public class TagInt(int value) : TagBase<int>(value)
{
    public TagInt() : this(0)
    {
    }

    public override TagType Type => TagType.Int;

    public override void Write(BinaryWriter writer) => writer.Write(Value);

    public override void Read(TagReader reader) => Value = reader.ReadInt32();

    public override TagBase Copy() => new TagInt(Value);
}
