namespace Engine;

/// <summary>The angles between which a hinge turns. Bounce, 0 to 1, is what it keeps of its speed when it hits one.</summary>
public readonly record struct HingeLimits(float Min, float Max, float Bounce = 0);
