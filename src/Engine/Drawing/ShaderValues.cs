using System.Numerics;

namespace Engine;

/// <summary>Values for shader uniforms, by name. They are zero-padded or truncated to fit their uniform.</summary>
public sealed class ShaderValues
{
    internal sealed class Value { public Vector4[] Vectors = []; public int Count; public Texture? Texture; }

    readonly Dictionary<string, Value> _values = [];

    /// <summary>Incremented whenever any value changes, so the renderer knows when to update its uniforms.</summary>
    internal static int Version { get; private set; }

    public void Set(string name, float number) => Set(name, new Vector4(number, 0, 0, 0));
    public void Set(string name, Vector2 vector) => Set(name, new Vector4(vector, 0, 0));
    public void Set(string name, Color color) => Set(name, new Vector4(color.R, color.G, color.B, color.A));
    public void Set(string name, Vector4 vector) => Reserve(name, 1)[0] = vector;

    /// <summary>Sets a vec4 with the area's bottom-left corner (xy) and size (zw).</summary>
    public void Set(string name, Box area) => Set(name, new Vector4(area.Low, area.Size.X, area.Size.Y));

    public void Set(string name, ReadOnlySpan<float> numbers)
    {
        Span<Vector4> reserved = Reserve(name, numbers.Length);
        for (int i = 0; i < numbers.Length; i++)
            reserved[i] = new(numbers[i], 0, 0, 0);
    }

    public void Set(string name, ReadOnlySpan<Vector4> vectors) => vectors.CopyTo(Reserve(name, vectors.Length));

    public void Set(string name, Texture texture)
    {
        Reserve(name, 0);
        _values[name].Texture = texture;
    }

    internal Value? Find(string name) => _values.GetValueOrDefault(name);

    Span<Vector4> Reserve(string name, int count)
    {
        Version++;
        if (!_values.TryGetValue(name, out Value? value))
            _values[name] = value = new();
        if (value.Vectors.Length < count)
            value.Vectors = new Vector4[count];
        value.Count = count;
        return value.Vectors.AsSpan(0, count);
    }
}
