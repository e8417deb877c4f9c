namespace Engine;

/// <summary>How a collider slides and bounces. The bounce ranges from 0 to 1, and has no effect below 1 m/s.</summary>
public readonly record struct Surface(float Friction, float Bounce = 0, CombineMode FrictionMix = CombineMode.Average, CombineMode BounceMix = CombineMode.Average)
{
    public Surface() : this(0.6f) { }

    internal static float CombineFriction(Surface a, Surface b) => Combine(a.Friction, b.Friction, a.FrictionMix, b.FrictionMix);
    internal static float CombineBounce(Surface a, Surface b) => Combine(a.Bounce, b.Bounce, a.BounceMix, b.BounceMix);

    static float Combine(float a, float b, CombineMode modeA, CombineMode modeB) => (modeA > modeB ? modeA : modeB) switch
    {
        CombineMode.Average => (a + b) / 2,
        CombineMode.Multiply => a * b,
        CombineMode.Minimum => Math.Min(a, b),
        _ => Math.Max(a, b),
    };
}
