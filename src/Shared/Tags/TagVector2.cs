namespace Tolvar.Shared;

public class TagVector2(float x, float y) : TagBase
{
    public float x = x;
    public float y = y;

    public TagVector2() : this(0, 0)
    {
    }

    public override TagType Type => TagType.Vector2;

    public override void Write(BinaryWriter writer)
    {
        writer.Write(x);
        writer.Write(y);
    }

    public override void Read(TagReader reader)
    {
        x = reader.ReadSingle();
        y = reader.ReadSingle();
    }

    public override TagBase Copy() => new TagVector2(x, y);

    public override string ToString() => FormattableString.Invariant($"vec2({x},{y})");
}
