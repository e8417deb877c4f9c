namespace Mirevale.Equipment.Vehicles.Joints;

/// <summary>Attaches a joint's settings to an object, and creates the physics joint from them.</summary>
public abstract class JointPresenter : Component
{
    public SceneObject BodyTransform;
    public SceneObject ConnectedTransform;

    public abstract JointModel ModelBase { get; }

    public abstract void SetModel(JointModel model);
    public abstract Joint CreatePhysicsJoint(JointCreateArgs args);
}
