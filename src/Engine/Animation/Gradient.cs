namespace Engine;

/// <summary>A colour that changes with a position from 0 to 1. Opacity can also have its own keys, which are multiplied by the opacity of the colour keys.</summary>
public sealed class Gradient(params (float At, Color Color)[] colors)
{
    /// <summary>The colour keys, sorted by position.</summary>
    public readonly (float At, Color Color)[] Colors = colors;
    public (float At, float Alpha)[] Alphas = [];

    /// <summary>Whether each key holds its value until the next one instead of blending.</summary>
    public bool Stepped;

    public Color Evaluate(float t) => Find(Colors, t, Color.White, Color.Lerp).Faded(Find(Alphas, t, 1, float.Lerp));

    T Find<T>((float At, T Value)[] keys, float t, T fallback, Func<T, T, float, T> lerp)
    {
        int next = 0;
        while (next < keys.Length && keys[next].At <= t)
            next++;
        if (next == 0)
            return keys.Length == 0 ? fallback : keys[0].Value;
        (float start, T value) = keys[next - 1];
        return Stepped || next == keys.Length ? value : lerp(value, keys[next].Value, (t - start) / (keys[next].At - start));
    }
}
