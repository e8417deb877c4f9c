namespace Mirevale.Stick.Core;

/// <summary>How far a joint turns, in degrees.</summary>
public readonly record struct LimbAngleLimits(float min, float max);
