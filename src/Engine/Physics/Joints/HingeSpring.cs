namespace Engine;

/// <summary>Rotates a hinge towards an angle in degrees. The stiffness is in N·m per radian, the damper in N·m·s per radian.</summary>
public readonly record struct HingeSpring(float Stiffness, float Damper, float Target = 0);
