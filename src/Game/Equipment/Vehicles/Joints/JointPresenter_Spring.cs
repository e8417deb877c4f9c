namespace Mirevale.Equipment.Vehicles.Joints;

public class JointPresenter_Spring : JointPresenter<JointModel_Spring, SpringJoint>
{
    protected override void SetupJoint(SpringJoint joint)
    {
        joint.Stiffness = Model.Spring;
        joint.Damper = Model.Damping;
        joint.Min = Model.MinDistance;
        joint.Max = Model.MaxDistance;
    }
}
