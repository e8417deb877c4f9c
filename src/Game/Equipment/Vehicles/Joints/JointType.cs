namespace Mirevale.Equipment.Vehicles.Joints;

public enum JointType
{
    None = 0,
    Fixed = 1,
    Spring = 2,
    Hinge = 3,
}
