namespace Engine;

/// <summary>Random values that change smoothly from point to point (gradient noise).</summary>
public static class Noise
{
    /// <summary>Returns a value from 0 to 1, always the same for the same point. It is 0.5 where both coordinates are whole numbers.</summary>
    public static float Sample(float x, float y = 0)
    {
        (int column, int row) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        (x, y) = (x - column, y - row);
        float below = float.Lerp(GetCornerValue(column, row, x, y), GetCornerValue(column + 1, row, x - 1, y), Ease(x));
        float above = float.Lerp(GetCornerValue(column, row + 1, x, y - 1), GetCornerValue(column + 1, row + 1, x - 1, y - 1), Ease(x));
        return Math.Clamp(0.5f + float.Lerp(below, above, Ease(y)) / MathF.Sqrt(2), 0, 1);
    }

    static float Ease(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    /// <summary>Returns a grid corner's contribution: a plane with a random slope that is 0 at the corner. `x` and `y` are relative to the corner.</summary>
    static float GetCornerValue(int column, int row, float x, float y)
    {
        uint hash = (uint)column * 0x9E3779B1 ^ (uint)row * 0x85EBCA77;
        hash = (hash ^ hash >> 15) * 0x2C1B3C6D;
        hash = (hash ^ hash >> 12) * 0x297A2D39;
        (float sin, float cos) = MathF.SinCos((hash ^ hash >> 15) * (MathF.Tau / uint.MaxValue));
        return x * cos + y * sin;
    }
}
