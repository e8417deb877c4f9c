namespace Mirevale.Effects.UiParticles;

public readonly record struct RangeColor(Color From, Color To)
{
    /// <summary>A random colour from the range, re-rolled on every read.</summary>
    public Color Value => Color.Lerp(From, To, MRandom.Range(0f, 1f));
}
