namespace Mirevale.Effects.UiParticles;

public readonly record struct RangeVector2(float MinX, float MaxX, float MinY, float MaxY)
{
    /// <summary>Another one at every read.</summary>
    public Vector2 Value => new(MRandom.Range(MinX, MaxX), MRandom.Range(MinY, MaxY));
}
