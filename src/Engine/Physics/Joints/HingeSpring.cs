namespace Engine;

/// <summary>Turns a hinge towards an angle: newton metres for each radian, and for each radian per second.</summary>
public readonly record struct HingeSpring(float Stiffness, float Damper, float Target = 0);
