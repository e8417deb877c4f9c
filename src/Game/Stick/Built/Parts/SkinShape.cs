namespace Mirevale.Stick.Built.Parts;

public abstract class SkinShape : SkinPartModel
{
    public Color Color;

    public override EPartType PartType => EPartType.Shape;
    public abstract EShapeType ShapeType { get; }

    /// <summary>Creates a shape, or returns null if the type is unknown.</summary>
    public static SkinShape? Create(EShapeType type) => type switch
    {
        EShapeType.Square => new SkinShape_Square(),
        EShapeType.Circle => new SkinShape_Circle(),
        EShapeType.Capsule => new SkinShape_Capsule(),
        EShapeType.Polygon => new SkinShape_Polygon(),
        _ => null,
    };

    public override void Read(TagCompound tag)
    {
        base.Read(tag);
        Color = tag.GetColor("Color", Color.White);
    }

    public override void Write(TagCompound tag)
    {
        base.Write(tag);
        tag.SetString("ShapeType", $"{ShapeType}");
        tag.SetColor("Color", Color);
    }
}
