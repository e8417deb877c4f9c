namespace Mirevale.Stick.Built.Parts;

public class SkinShape_Polygon : SkinShape
{
    public override EShapeType ShapeType => EShapeType.Polygon;
}
