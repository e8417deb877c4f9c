namespace Mirevale.Equipment.Vehicles.Joints;

public class JointPresenter_Hinge : JointPresenter<JointModel_Hinge, HingeJoint>
{
    protected override void SetupJoint(HingeJoint joint)
    {
        if (Model.UseLimits)
            joint.Limits = new() { Min = Model.LimitMin, Max = Model.LimitMax };
    }
}
