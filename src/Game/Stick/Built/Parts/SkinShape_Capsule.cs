namespace Mirevale.Stick.Built.Parts;

public class SkinShape_Capsule : SkinShape
{
    /// <summary>Saved, but unused. The capsule's length depends on <see cref="SkinPartModel.Scale"/>.</summary>
    public float Length = 1;

    public override EShapeType ShapeType => EShapeType.Capsule;

    public override void Read(TagCompound tag)
    {
        base.Read(tag);
        Length = tag.GetFloat("Length", 1);
    }

    public override void Write(TagCompound tag)
    {
        base.Write(tag);
        tag.SetFloat("Length", Length);
    }
}
