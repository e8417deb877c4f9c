namespace Mirevale.Stick.Built.Parts;

public class SkinShape_Circle : SkinShape
{
    public override EShapeType ShapeType => EShapeType.Circle;
}
