using System.Numerics;

namespace Engine;

/// <summary>A vertex with a colour (as in Color.Packed, not premultiplied) and texture coordinates.</summary>
public record struct Vertex(Vector2 Position, uint Color, Vector2 Uv) : IVertex;
