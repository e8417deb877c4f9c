using System.Numerics;

namespace Engine;

/// <summary>A corner of a triangle: where it is, its colour (as Color.Packed, not premultiplied) and the point of the texture there.</summary>
public record struct Vertex(Vector2 Position, uint Color, Vector2 Uv);

/// <summary>For shaders that need more than a colour and one point.</summary>
public record struct WideVertex(Vector2 Position, uint Color, Vector4 Uv0, Vector4 Uv1, Vector4 Uv2, Vector4 Uv3, Vector3 Normal);
