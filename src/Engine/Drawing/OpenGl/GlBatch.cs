using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Collects triangles for a single draw call.</summary>
sealed unsafe class GlBatch<T> where T : unmanaged, IVertex
{
    const int MaxVertices = ushort.MaxValue + 1;

    readonly GL _gl;
    readonly uint _array;
    readonly GlStreamBuffer<T> _vertexStream;
    readonly GlStreamBuffer<ushort> _indexStream;
    T[] _vertices = new T[1024];
    ushort[] _indices = new ushort[2048];
    int _vertexCount, _indexCount;

    /// <param name="fields">The vertex's fields in order, each with its shader input, number of components and type.</param>
    public GlBatch(GL gl, params ReadOnlySpan<(uint Input, int Size, VertexAttribPointerType Type)> fields)
    {
        _gl = gl;
        _array = gl.GenVertexArray();
        gl.BindVertexArray(_array);
        (_vertexStream, _indexStream) = (new(gl, BufferTargetARB.ArrayBuffer), new(gl, BufferTargetARB.ElementArrayBuffer));
        _vertexStream.Bind();
        _indexStream.Bind();
        int offset = 0;
        foreach ((uint input, int size, VertexAttribPointerType type) in fields)
        {
            gl.VertexAttribPointer(input, size, type, type == VertexAttribPointerType.UnsignedByte, (uint)sizeof(T), offset);
            gl.EnableVertexAttribArray(input);
            offset += type == VertexAttribPointerType.UnsignedByte ? size : size * sizeof(float);
        }
    }

    public long Bytes => _vertexStream.Bytes + _indexStream.Bytes;
    public bool IsEmpty => _indexCount == 0;

    /// <summary>Whether all vertex colours are fully opaque.</summary>
    public bool IsOpaque
    {
        get
        {
            foreach (ref readonly T vertex in _vertices.AsSpan(0, _vertexCount))
                if (vertex.Color < 0xFF000000)
                    return false;
            return true;
        }
    }

    public bool HasRoom(int vertices) => _vertexCount + vertices <= MaxVertices;

    public void Add(ReadOnlySpan<T> vertices, ReadOnlySpan<ushort> indices)
    {
        Grow(vertices.Length, indices.Length);
        for (int i = 0; i < indices.Length; i++)
            _indices[_indexCount + i] = (ushort)(_vertexCount + indices[i]);
        _indexCount += indices.Length;
        Add(vertices);
    }

    public void AddQuads(ReadOnlySpan<T> corners)
    {
        Grow(corners.Length, corners.Length / 4 * 6);
        for (int i = 0; i < corners.Length; i += 4)
        {
            int firstVertex = _vertexCount + i;
            Span<ushort> quadIndices = _indices.AsSpan(_indexCount, 6);
            quadIndices[0] = (ushort)firstVertex;
            quadIndices[1] = (ushort)(firstVertex + 1);
            quadIndices[2] = (ushort)(firstVertex + 2);
            quadIndices[3] = (ushort)firstVertex;
            quadIndices[4] = (ushort)(firstVertex + 2);
            quadIndices[5] = (ushort)(firstVertex + 3);
            _indexCount += 6;
        }
        Add(corners);
    }

    public void Draw()
    {
        _gl.BindVertexArray(_array);
        _vertexStream.Bind();
        int first = _vertexStream.Write(_vertices.AsSpan(0, _vertexCount)), firstIndex = _indexStream.Write(_indices.AsSpan(0, _indexCount));
        _gl.DrawElementsBaseVertex(PrimitiveType.Triangles, (uint)_indexCount, DrawElementsType.UnsignedShort, (void*)(firstIndex * sizeof(ushort)), first);
        _vertexCount = _indexCount = 0;
    }

    void Add(ReadOnlySpan<T> vertices)
    {
        vertices.CopyTo(_vertices.AsSpan(_vertexCount));
        _vertexCount += vertices.Length;
    }

    void Grow(int vertices, int indices)
    {
        if (_vertexCount + vertices > _vertices.Length)
            Array.Resize(ref _vertices, Math.Max(_vertices.Length * 2, _vertexCount + vertices));
        if (_indexCount + indices > _indices.Length)
            Array.Resize(ref _indices, Math.Max(_indices.Length * 2, _indexCount + indices));
    }
}
