namespace Mirevale.LevelObjects.Joints;

public class JointPresenter_Spring : JointPresenter<JointModel_Spring, SpringJoint>
{
    protected override void SetupJoint(SpringJoint joint) =>
        (joint.Stiffness, joint.Damper, joint.Min, joint.Max) = (Model.Spring, Model.Damping, Model.MinDistance, Model.MaxDistance);
}
