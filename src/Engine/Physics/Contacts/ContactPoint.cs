using System.Numerics;

namespace Engine;

/// <summary>A point where two colliders press against each other. The normal and impulse point towards <see cref="Contact.Own"/>.</summary>
public readonly record struct ContactPoint(Vector2 Position, Vector2 Normal, Vector2 Impulse);
