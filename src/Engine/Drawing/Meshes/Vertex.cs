using System.Numerics;

namespace Engine;

/// <summary>A corner of a triangle: where it is, its colour (as Color.Packed, not premultiplied) and the point of the texture there.</summary>
public record struct Vertex(Vector2 Position, uint Color, Vector2 Uv) : IVertex;
