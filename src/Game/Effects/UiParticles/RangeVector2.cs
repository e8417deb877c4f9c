namespace Mirevale.Effects.UiParticles;

public readonly record struct RangeVector2(float MinX, float MaxX, float MinY, float MaxY)
{
    /// <summary>A random value from the range, re-rolled on every read.</summary>
    public Vector2 Value => new(MRandom.Range(MinX, MaxX), MRandom.Range(MinY, MaxY));
}
