using Newtonsoft.Json;

namespace Mirevale.Equipment.Vehicles.Joints;

/// <summary>The settings for a joint between two bodies.</summary>
[JsonConverter(typeof(JsonConverterJointModel))]
public abstract class JointModel
{
    public Vector2 Anchor;   // in the local space of the body that has the joint

    /// <summary>Whether the other anchor is at the same point in the world, instead of at <see cref="ConnectedAnchor"/>.</summary>
    public bool AutoConnectedAnchor;
    public Vector2 ConnectedAnchor;   // in the other body's local space
    public float BreakForce = float.MaxValue;   // newtons
    public float BreakTorque = float.MaxValue;   // N·m

    public abstract JointType JointType { get; }

    public JointModel Copy() => (JointModel)MemberwiseClone();
}
