namespace Mirevale.Stick.Core.Limbs;

/// <summary>How far a joint can bend, in degrees.</summary>
public readonly record struct LimbAngleLimits(float min, float max);
