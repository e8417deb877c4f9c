namespace Mirevale.Unused.Effects;

/// <summary>A gradient for motion clips: they move and colour each key by its name. Keys stand in order, and may lie before 0 or beyond 1.</summary>
public class AnimatableGradient : Component
{
    readonly Gradient _now = new(new (float, Color)[8]);

    public int ColorKeysCount = 2;
    public float Color_Time_0, Color_Time_1 = 1, Color_Time_2, Color_Time_3, Color_Time_4, Color_Time_5, Color_Time_6, Color_Time_7;
    public Color Color_Value_0 = Color.White, Color_Value_1 = Color.White, Color_Value_2, Color_Value_3, Color_Value_4, Color_Value_5, Color_Value_6, Color_Value_7;

    /// <summary>Good until the next call.</summary>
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
