namespace Mirevale.Maps.Objects.Components;

public enum MapObjectComponentType
{
    None = 0,
    HingeJoint = 1,
    FixedJoint = 2,
}
