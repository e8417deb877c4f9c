using System.Globalization;

namespace Tolvar.Shared;

public class TagDouble(double value) : TagBase<double>(value)
{
    public TagDouble() : this(0)
    {
    }

    public override TagType Type => TagType.Double;

    public override void Write(BinaryWriter writer) => writer.Write(Value);

    public override void Read(TagReader reader) => Value = reader.ReadDouble();

    public override TagBase Copy() => new TagDouble(Value);

    protected override string SafeValueToString() => Value.ToString(CultureInfo.InvariantCulture) + "d";
}
