using System.Numerics;

namespace Engine;

/// <summary>A vertex with additional data for custom shaders.</summary>
public record struct WideVertex(Vector2 Position, uint Color, Vector4 Uv0, Vector4 Uv1, Vector4 Uv2, Vector4 Uv3, Vector3 Normal) : IVertex;
