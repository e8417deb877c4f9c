namespace Mirevale.Stick.Core.Limbs;

/// <summary>How far a joint turns, in degrees.</summary>
public readonly record struct LimbAngleLimits(float min, float max);
