using System.Numerics;

namespace Engine;

/// <summary>Values for the uniforms of shaders, by name. A number or vector fits a uniform of any size: what it lacks is 0, what is too much is dropped.</summary>
public sealed class Values
{
    internal sealed class Value { public Vector4[] Numbers = []; public int Count; public Texture? Texture; }

    readonly Dictionary<string, Value> _all = [];

    /// <summary>Grows with every change of any value, so the painter knows when to look again.</summary>
    internal static int Changes { get; private set; }

    public void Set(string name, float number) => Set(name, new Vector4(number, 0, 0, 0));
    public void Set(string name, Vector2 vector) => Set(name, new Vector4(vector, 0, 0));
    public void Set(string name, Color color) => Set(name, new Vector4(color.R, color.G, color.B, color.A));
    public void Set(string name, Vector4 vector) => Room(name, 1)[0] = vector;

    /// <summary>Its low corner, and then its size.</summary>
    public void Set(string name, Box area) => Set(name, new Vector4(area.Low, area.Size.X, area.Size.Y));

    public void Set(string name, ReadOnlySpan<float> numbers)
    {
        Span<Vector4> room = Room(name, numbers.Length);
        for (int i = 0; i < numbers.Length; i++)
            room[i] = new(numbers[i], 0, 0, 0);
    }

    public void Set(string name, ReadOnlySpan<Vector4> vectors) => vectors.CopyTo(Room(name, vectors.Length));

    public void Set(string name, Texture texture)
    {
        Room(name, 0);
        _all[name].Texture = texture;
    }

    internal Value? Find(string name) => _all.GetValueOrDefault(name);

    Span<Vector4> Room(string name, int count)
    {
        Changes++;
        if (!_all.TryGetValue(name, out Value? value))
            _all[name] = value = new();
        if (value.Numbers.Length < count)
            value.Numbers = new Vector4[count];
        value.Count = count;
        return value.Numbers.AsSpan(0, count);
    }
}
