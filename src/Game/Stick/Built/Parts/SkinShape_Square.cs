namespace Mirevale.Stick.Built.Parts;

public class SkinShape_Square : SkinShape
{
    public override EShapeType ShapeType => EShapeType.Square;
}
