using System.Globalization;

namespace Tolvar.Shared;

public class TagByte(byte value) : TagBase<byte>(value)
{
    public TagByte() : this(0)
    {
    }

    public override TagType Type => TagType.Byte;

    public override void Write(BinaryWriter writer) => writer.Write(Value);

    public override void Read(TagReader reader) => Value = reader.ReadByte();

    public override TagBase Copy() => new TagByte(Value);

    protected override string SafeValueToString() => Value.ToString(CultureInfo.InvariantCulture) + "b";
}
