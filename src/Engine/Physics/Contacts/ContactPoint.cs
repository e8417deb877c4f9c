using System.Numerics;

namespace Engine;

/// <summary>Where two colliders press on each other. Normal and impulse point towards the own one.</summary>
public readonly record struct ContactPoint(Vector2 Position, Vector2 Normal, Vector2 Impulse);
