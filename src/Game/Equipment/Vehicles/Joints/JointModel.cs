using Newtonsoft.Json;

namespace Mirevale.Equipment.Vehicles.Joints;

/// <summary>A joint as it is written down, to be made between two bodies later.</summary>
[JsonConverter(typeof(JsonConverterJointModel))]
public abstract class JointModel
{
    /// <summary>On the body that has the joint.</summary>
    public Vector2 Anchor;

    /// <summary>Both anchors are the same point of the world.</summary>
    public bool AutoConnectedAnchor;

    /// <summary>On the other body.</summary>
    public Vector2 ConnectedAnchor;

    public float BreakForce = float.MaxValue;
    public float BreakTorque = float.MaxValue;

    public abstract JointType JointType { get; }

    public JointModel Copy() => (JointModel)MemberwiseClone();
}
