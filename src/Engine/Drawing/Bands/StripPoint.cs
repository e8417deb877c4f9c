using System.Numerics;

namespace Engine;

/// <summary>A point of a strip, in the world. 'Along' is its point of the texture in that direction.</summary>
readonly record struct StripPoint(Vector2 Position, float Width, Color Color, float Along);
