namespace Mirevale.Unused.Effects;

/// <summary>A gradient whose keys can be animated by name. The keys must be in order, but can be outside the range from 0 to 1.</summary>
public class AnimatableGradient : Component
{
    readonly Gradient _now = new(new (float, Color)[8]);

    public int ColorKeysCount = 2;
    public float Color_Time_0, Color_Time_1 = 1, Color_Time_2, Color_Time_3, Color_Time_4, Color_Time_5, Color_Time_6, Color_Time_7;
    public Color Color_Value_0 = Color.White, Color_Value_1 = Color.White, Color_Value_2, Color_Value_3, Color_Value_4, Color_Value_5, Color_Value_6, Color_Value_7;

    /// <summary>Returns the current gradient. The next call overwrites it.</summary>
    public Gradient Now()
    {
        Span<(float, Color)> keys = _now.Colors;
        keys[0] = (Color_Time_0, Color_Value_0);
        keys[1] = (Color_Time_1, Color_Value_1);
        keys[2] = (Color_Time_2, Color_Value_2);
        keys[3] = (Color_Time_3, Color_Value_3);
        keys[4] = (Color_Time_4, Color_Value_4);
        keys[5] = (Color_Time_5, Color_Value_5);
        keys[6] = (Color_Time_6, Color_Value_6);
        keys[7] = (Color_Time_7, Color_Value_7);
        keys[ColorKeysCount..].Fill(keys[ColorKeysCount - 1]);
        return _now;
    }
}
