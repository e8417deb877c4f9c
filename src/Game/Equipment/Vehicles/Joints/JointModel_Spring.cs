namespace Mirevale.Equipment.Vehicles.Joints;

public class JointModel_Spring : JointModel
{
    public float Spring = 10;
    public float Damping = 0.2f;
    public float Tolerance = 0.01f;
    public float MinDistance = 0.1f;
    public float MaxDistance = 0.2f;

    public override JointType JointType => JointType.Spring;
}
