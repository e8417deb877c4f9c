namespace Mirevale.Equipment.Vehicles.Joints;

public class JointModel_Hinge : JointModel
{
    public bool UseLimits;

    /// <summary>In degrees.</summary>
    public float LimitMin;

    public float LimitMax;

    public override JointType JointType => JointType.Hinge;
}
