namespace Mirevale.Stick.Built.Parts;

public enum EShapeType
{
    None = 0,
    Square = 1,
    Circle = 2,
    Capsule = 3,
    Polygon = 4,
}
