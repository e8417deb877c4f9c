using System.Numerics;

namespace Engine;

/// <summary>A point on a strip, in world space. `Along` is the texture coordinate along the strip.</summary>
readonly record struct StripPoint(Vector2 Position, float Width, Color Color, float Along);
