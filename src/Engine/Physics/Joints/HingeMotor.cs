namespace Engine;

/// <summary>
/// Rotates a hinge at a speed in degrees per second, with limited torque. With `FreeSpin`, the motor never slows down a hinge that is already faster.
/// </summary>
public readonly record struct HingeMotor(float Speed, float Torque, bool FreeSpin = false);
