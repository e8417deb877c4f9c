using Newtonsoft.Json;

namespace Mirevale.Equipment.Vehicles.Joints;

/// <summary>The settings of a joint that will be created between two bodies later.</summary>
[JsonConverter(typeof(JsonConverterJointModel))]
public abstract class JointModel
{
    /// <summary>In the local space of the body that has the joint.</summary>
    public Vector2 Anchor;

    /// <summary>Whether both anchors are at the same point in the world, so <see cref="ConnectedAnchor"/> is ignored.</summary>
    public bool AutoConnectedAnchor;

    /// <summary>In the other body's local space.</summary>
    public Vector2 ConnectedAnchor;

    public float BreakForce = float.MaxValue;
    public float BreakTorque = float.MaxValue;

    public abstract JointType JointType { get; }

    public JointModel Copy() => (JointModel)MemberwiseClone();
}
