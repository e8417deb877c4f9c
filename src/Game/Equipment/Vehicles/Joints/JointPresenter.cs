namespace Mirevale.Equipment.Vehicles.Joints;

/// <summary>A joint that is written down, on the thing that is to have it.</summary>
public abstract class JointPresenter : Component
{
    public SceneObject BodyTransform;
    public SceneObject ConnectedTransform;

    public abstract JointModel ModelBase { get; }

    public abstract void SetModel(JointModel model);
    public abstract Joint CreatePhysicsJoint(JointCreateArgs args);
}
