namespace Engine;

/// <summary>Turns a hinge at a speed in degrees per second with at most a torque. With FreeSpin it never brakes what turns faster.</summary>
public readonly record struct HingeMotor(float Speed, float Torque, bool FreeSpin = false);
