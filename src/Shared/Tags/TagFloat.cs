using System.Globalization;

namespace Tolvar.Shared;

public class TagFloat(float value) : TagBase<float>(value)
{
    public TagFloat() : this(0)
    {
    }

    public override TagType Type => TagType.Float;

    public override void Write(BinaryWriter writer) => writer.Write(Value);

    public override void Read(TagReader reader) => Value = reader.ReadSingle();

    public override TagBase Copy() => new TagFloat(Value);

    protected override string SafeValueToString() => Value.ToString(CultureInfo.InvariantCulture);
}
