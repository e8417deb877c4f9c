namespace Mirevale.Unused.Bodies;

/// <summary>A hinge written down, to be made on any body.</summary>
public record HingeJointSettings
{
    public Vector2 anchor;

    /// <summary>The other anchor is where this one is when the hinge is made.</summary>
    public bool autoConfigureConnectedAnchor = true;

    public Vector2 connectedAnchor;

    /// <summary>Null for the world.</summary>
    public Body? connectedBody;

    public bool enableCollision;
    public float breakForce = float.PositiveInfinity;
    public float breakTorque = float.PositiveInfinity;

    /// <summary>Like the motor and the spring null for none.</summary>
    public HingeLimits? limits;

    public HingeMotor? motor;
    public HingeSpring? spring;
}
