using System.Globalization;

namespace Tolvar.Shared;

public class TagShort(short value) : TagBase<short>(value)
{
    public TagShort() : this(0)
    {
    }

    public override TagType Type => TagType.Short;

    public override void Write(BinaryWriter writer) => writer.Write(Value);

    public override void Read(TagReader reader) => Value = reader.ReadInt16();

    public override TagBase Copy() => new TagShort(Value);

    protected override string SafeValueToString() => Value.ToString(CultureInfo.InvariantCulture) + "s";
}
