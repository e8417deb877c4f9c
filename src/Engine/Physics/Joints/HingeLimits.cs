namespace Engine;

/// <summary>The range of a hinge in degrees. `Bounce` is the fraction of its speed the hinge keeps when it hits a limit.</summary>
public readonly record struct HingeLimits(float Min, float Max, float Bounce = 0);
