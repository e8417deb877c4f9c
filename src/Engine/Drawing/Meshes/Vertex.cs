using System.Numerics;

namespace Engine;

/// <summary>A vertex with texture coordinates and a colour, which is stored like <see cref="Engine.Color.Packed"/> and not premultiplied.</summary>
public record struct Vertex(Vector2 Position, uint Color, Vector2 Uv) : IVertex;
