namespace Mirevale.Equipment.Vehicles.Joints;

/// <summary>Holds a joint's settings on an object, and creates the actual joint.</summary>
public abstract class JointPresenter : Component
{
    public SceneObject BodyTransform;
    public SceneObject ConnectedTransform;

    public abstract JointModel ModelBase { get; }

    public abstract void SetModel(JointModel model);
    public abstract Joint CreatePhysicsJoint(JointCreateArgs args);
}
