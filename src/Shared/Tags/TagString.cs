namespace Tolvar.Shared;

public class TagString(string value) : TagBase<string>(value ?? throw new ArgumentException("Can't pass null to TagString!"))
{
    public TagString() : this("")
    {
    }

    public override TagType Type => TagType.String;

    public override void Write(BinaryWriter writer) => writer.Write(Value);

    public override void Read(TagReader reader) => Value = reader.ReadString();

    public override TagBase Copy() => new TagString(Value);
}
