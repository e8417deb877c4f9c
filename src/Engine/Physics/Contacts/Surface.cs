namespace Engine;

/// <summary>How a collider slides and bounces. Bounce, 0 to 1, begins at 1 m/s.</summary>
public readonly record struct Surface(float Friction, float Bounce = 0, Mix FrictionMix = Mix.Average, Mix BounceMix = Mix.Average)
{
    public Surface() : this(0.6f) { }

    internal static float FrictionOf(Surface a, Surface b) => Mixed(a.Friction, b.Friction, a.FrictionMix, b.FrictionMix);
    internal static float BounceOf(Surface a, Surface b) => Mixed(a.Bounce, b.Bounce, a.BounceMix, b.BounceMix);

    static float Mixed(float a, float b, Mix wishA, Mix wishB) => (wishA > wishB ? wishA : wishB) switch
    {
        Mix.Average => (a + b) / 2,
        Mix.Multiply => a * b,
        Mix.Minimum => Math.Min(a, b),
        _ => Math.Max(a, b),
    };
}
