namespace Tolvar.Shared;

public class TagByteArray(byte[] value) : TagBase<byte[]>(value ?? throw new ArgumentException("Can't pass null byte[] to TagByteArray!"))
{
    public TagByteArray() : this([])
    {
    }

    public override TagType Type => TagType.ByteArray;

    public override void Write(BinaryWriter writer)
    {
        writer.Write(Value.Length);
        writer.Write(Value);
    }

    public override void Read(TagReader reader) => Value = reader.ReadBytes(reader.ReadCount());

    public override TagBase Copy() => new TagByteArray([.. Value]);

    protected override string SafeValueToString() => "b64:" + Convert.ToBase64String(Value);
}
