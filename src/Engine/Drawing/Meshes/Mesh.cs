using System.Numerics;

namespace Engine;

/// <summary>A triangle mesh that is cheap to update every frame.</summary>
public sealed class Mesh
{
    Vertex[] _vertices = [];
    ushort[] _triangles = [];
    int _vertexCount, _indexCount, _highestIndex = -1;

    public Box Bounds { get; private set; }

    public void SetVertices(ReadOnlySpan<Vertex> vertices)
    {
        Store(vertices, ref _vertices, ref _vertexCount);
        Bounds = GetBounds(vertices);
    }

    /// <summary>Sets the triangles, with three vertex indices each.</summary>
    public void SetTriangles(ReadOnlySpan<ushort> indices)
    {
        Store(indices, ref _triangles, ref _indexCount);
        _highestIndex = -1;
        foreach (ushort index in indices)
            _highestIndex = Math.Max(_highestIndex, index);
    }

    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, _vertexCount);
    internal ReadOnlySpan<ushort> Triangles => _highestIndex < _vertexCount ? _triangles.AsSpan(0, _indexCount)
        : throw new InvalidOperationException($"A triangle uses vertex {_highestIndex}, but the mesh only has {_vertexCount} vertices.");

    /// <summary>Returns a random point on the mesh, uniformly distributed over its area.</summary>
    internal Vector2 GetRandomPoint()
    {
        float totalArea = 0;
        for (int i = 0; i < _indexCount; i += 3)
            totalArea += Area(i);
        float remainingArea = GameRandom.Between(0, totalArea);
        for (int i = 0; i < _indexCount; i += 3)
        {
            remainingArea -= Area(i);
            if (remainingArea > 0)
                continue;
            (float a, float b) = (GameRandom.Between(0, 1), GameRandom.Between(0, 1));
            if (a + b > 1)
                (a, b) = (1 - a, 1 - b);
            return GetCorner(i) + (GetCorner(i + 1) - GetCorner(i)) * a + (GetCorner(i + 2) - GetCorner(i)) * b;
        }
        return default;
    }

    Vector2 GetCorner(int index) => _vertices[_triangles[index]].Position;

    float Area(int i) => MathF.Abs(Vector2.Cross(GetCorner(i + 1) - GetCorner(i), GetCorner(i + 2) - GetCorner(i))) / 2;

    static void Store<T>(ReadOnlySpan<T> items, ref T[] buffer, ref int count)
    {
        if (buffer.Length < items.Length)
            buffer = new T[items.Length];
        items.CopyTo(buffer);
        count = items.Length;
    }

    static Box GetBounds(ReadOnlySpan<Vertex> vertices)
    {
        if (vertices.IsEmpty)
            return default;
        Vector2 low = vertices[0].Position, high = low;
        foreach (Vertex vertex in vertices)
            (low, high) = (Vector2.Min(low, vertex.Position), Vector2.Max(high, vertex.Position));
        return new(low, high);
    }
}
