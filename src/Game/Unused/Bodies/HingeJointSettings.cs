namespace Mirevale.Unused.Bodies;

/// <summary>The settings for creating a hinge on any body.</summary>
public record HingeJointSettings
{
    public Vector2 anchor;

    /// <summary>Whether to connect the other body at the anchor's current position instead of at <see cref="connectedAnchor"/>.</summary>
    public bool autoConfigureConnectedAnchor = true;

    public Vector2 connectedAnchor;
    public Body? connectedBody;   // null to attach the hinge to the world
    public bool enableCollision;
    public float breakForce = float.PositiveInfinity;
    public float breakTorque = float.PositiveInfinity;
    public HingeLimits? limits;
    public HingeMotor? motor;
    public HingeSpring? spring;
}
