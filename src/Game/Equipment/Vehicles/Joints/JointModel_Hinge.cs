namespace Mirevale.Equipment.Vehicles.Joints;

public class JointModel_Hinge : JointModel
{
    public bool UseLimits;
    public float LimitMin;   // degrees
    public float LimitMax;   // degrees

    public override JointType JointType => JointType.Hinge;
}
