namespace Tolvar.Shared;

public class TagUUID(UUID value) : TagBase<UUID>(value)
{
    public TagUUID() : this(UUID.Empty)
    {
    }

    public override TagType Type => TagType.UUID;

    public override void Write(BinaryWriter writer) => Value.Write(writer);

    public override void Read(TagReader reader) => Value = UUID.Read(reader);

    public override TagBase Copy() => new TagUUID(Value);

    protected override string SafeValueToString() => "uuid:" + Value;
}
